-- Keys of Elite members for the public API.

create table public_api_keys (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  key_prefix text not null,
  label text not null check (char_length(label) between 1 and 64),
  scopes text[] not null,
  is_active boolean not null default true,
  last_used_at timestamptz,
  expires_at timestamptz,
  rate_limit_per_minute integer not null default 60,
  total_requests bigint not null default 0,
  created_at timestamptz not null default now()
);

create policy read on public_api_keys for select to authenticated
  using (user_id = (select auth.uid()) or (select may('settings', 'view')));
create policy update on public_api_keys for update to authenticated
  using (user_id = (select auth.uid()) or (select may('settings', 'edit')))
  with check (not is_active); -- a revoked key stays dead
create policy delete on public_api_keys for delete to authenticated
  using (user_id = (select auth.uid()) and not is_active);
create trigger a_guard before update on public_api_keys for each row execute function guard('', 'only', 'is_active');

create trigger limit_live_keys after insert on public_api_keys for each row execute function limit_live_keys();

-- Apart from the keys, so that no reader of keys ever comes near a digest.
create table public_api_key_secrets (
  key_id uuid primary key references public_api_keys on delete cascade,
  digest text not null unique,
  window_started_at timestamptz not null default 'epoch', -- so the first request opens a new minute
  window_requests integer not null default 0
);

create function may_use_api(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select not is_banned(_user_id) and exists (
    select from profiles where user_id = _user_id and running_plan(subscription_tier, subscription_expiry) = 'elite')
$$;

create function create_public_api_key(p_label text, p_scopes text[]) returns table (id uuid, raw_key text)
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  me uuid := signed_in_user();
  label text := trim(p_label);
begin
  if not may_use_api(me) then
    raise exception 'API keys need an active Elite membership' using errcode = '42501';
  elsif label is null or char_length(label) not between 1 and 64 then
    raise exception 'The label must have 1 to 64 characters';
  elsif p_scopes is null or p_scopes = '{}' or not p_scopes <@ array['signals:read', 'providers:read'] then
    raise exception 'Choose at least one of the scopes signals:read and providers:read';
  end if;
  id := gen_random_uuid();
  raw_key := 'vn_' || replace(gen_random_uuid()::text || gen_random_uuid(), '-', '');
  insert into public_api_keys (id, user_id, key_prefix, label, scopes)
    values (id, me, left(raw_key, 8), label, array(
      select scope from unnest(p_scopes) with ordinality as sent (scope, place) group by scope order by min(place)));
  insert into public_api_key_secrets (key_id, digest) values (id, encode(sha256(raw_key::bytea), 'hex'));
  return next;
end $$;
grant execute on function create_public_api_key to authenticated;
