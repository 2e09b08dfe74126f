-- Who follows a provider, and who pays for one.

create table provider_followers (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  provider_id uuid not null references providers on delete cascade,
  created_at timestamptz not null default now(),
  unique (user_id, provider_id)
);
create index on provider_followers (provider_id, user_id); -- finds the people who are told next of an event

create policy read on provider_followers for select to authenticated
  using (user_id = (select auth.uid()) or provider_id = (select my_provider()));
create policy insert on provider_followers for insert to authenticated
  with check (user_id = (select auth.uid()) and provider_id is distinct from (select my_provider()));
create policy delete on provider_followers for delete to authenticated using (user_id = (select auth.uid()));

-- The caller's followers whose name fits the pattern, the latest first.
create function my_followers(_pattern text, _from integer, _most integer)
returns table (id uuid, created_at timestamptz, full_name text, username text, avatar_url text, is_premium boolean, total bigint)
language sql stable as $$
  select f.id, f.created_at, p.full_name, p.username, p.avatar_url, coalesce(p.is_premium, false), count(*) over ()
  from provider_followers f left join readable.profiles p using (user_id)
  where f.provider_id = (select my_provider()) and coalesce(nullif(p.full_name, ''), p.username, '') ilike _pattern
  order by f.created_at desc, f.id offset _from limit _most
$$;

create function count_my_followers(_since timestamptz) returns table (total bigint, premium bigint, later bigint)
language sql stable as $$
  select count(*), count(*) filter (where p.is_premium), count(*) filter (where f.created_at >= _since)
  from provider_followers f left join readable.profiles p using (user_id) where f.provider_id = (select my_provider())
$$;
grant execute on function my_followers, count_my_followers to authenticated;

-- Followers are the audience of the provider's broadcast channel; its admin stays in it.
create function count_followers() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform lock_providers(array(select provider_id from changed));
  update providers set followers_count = greatest(followers_count + case tg_op when 'INSERT' then n else -n end, 0)
    from (select provider_id, count(*)::integer as n from changed group by 1) c where id = c.provider_id;
  if tg_op = 'INSERT' then
    insert into chat_group_members (group_id, user_id)
      select g.id, c.user_id from changed c join chat_groups g on g.provider_id = c.provider_id and g.type = 'broadcast'
      on conflict do nothing;
  else
    delete from chat_group_members m using chat_groups g, changed c
      where g.id = m.group_id and g.provider_id = c.provider_id and g.type = 'broadcast'
        and m.user_id = c.user_id and m.role = 'member';
  end if;
  return null;
end $$;
create trigger count_new_followers after insert on provider_followers referencing new table as changed
  for each statement execute function count_followers();
create trigger count_lost_followers after delete on provider_followers referencing old table as changed
  for each statement execute function count_followers();

-- Locks the providers before their followers, as deleting a provider's account does: in another order the two could
-- wait for each other.
create function hold_followed_providers() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from providers where id in (select provider_id from provider_followers where user_id = auth.uid())
    order by id for key share;
  return null;
end $$;
create trigger hold_followed_providers before delete on provider_followers
  for each statement execute function hold_followed_providers();

create function ensure_provider_channel(_provider_id uuid) returns uuid
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  me uuid := signed_in_user();
  channel uuid;
begin
  if my_provider() is distinct from _provider_id then
    raise exception 'Only the channel''s owner can do this' using errcode = '42501';
  end if;
  perform lock_providers(array[_provider_id]); -- somebody who is just following is added here or by `count_followers`
  insert into chat_groups (name, avatar_url, type, provider_id) select name, avatar_url, 'broadcast', id from providers where id = _provider_id
    on conflict (provider_id) where type = 'broadcast' do nothing
    returning id into channel;
  if channel is null then -- there is one already, perhaps made a moment ago by another tab
    return (select id from chat_groups where provider_id = _provider_id and type = 'broadcast');
  end if;
  insert into chat_group_members (group_id, user_id, role) values (channel, me, 'admin');
  insert into chat_group_members (group_id, user_id)
    select channel, user_id from provider_followers where provider_id = _provider_id
    on conflict do nothing;
  return channel;
end $$;
grant execute on function ensure_provider_channel to authenticated;

create function rename_channel() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update chat_groups set name = new.name, avatar_url = new.avatar_url where provider_id = new.id and type = 'broadcast';
  return null;
end $$;
create trigger rename_channel after update on providers for each row
  when ((new.name, new.avatar_url) is distinct from (old.name, old.avatar_url)) execute function rename_channel();

create table provider_subscriptions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  provider_id uuid not null references providers on delete cascade,
  status text not null default 'active',
  tier text,
  started_at timestamptz not null default now(),
  expires_at timestamptz,
  created_at timestamptz not null default now(),
  unique (user_id, provider_id)
);

create policy read on provider_subscriptions for select to authenticated
  using (user_id = (select auth.uid()) or provider_id = (select my_provider()) or (select may('payments', 'view')));
create policy insert on provider_subscriptions for insert to authenticated with check ((select may('payments', 'edit')));
-- subscribers can only cancel
create policy update on provider_subscriptions for update to authenticated
  using (user_id = (select auth.uid()) and status = 'active' or (select may('payments', 'edit')))
  with check (user_id = (select auth.uid()) and status = 'cancelled' or (select may('payments', 'edit')));
create trigger a_guard before update on provider_subscriptions for each row execute function guard('payments', 'only', 'status');
create trigger a_guard_all before update on provider_subscriptions for each row execute function guard('', 'not', 'id', 'provider_id');

-- Subscriptions as a provider's pages count them: "active" while they are paid for, also after the next payment was
-- cancelled. With the caller's rights.
create view subscriptions with (security_invoker = true) as
select id, provider_id, created_at,
  case when is_paid_for(status, expires_at) then 'active' when status = 'active' then 'expired' else status end as status
from provider_subscriptions;
grant execute on function is_paid_for to authenticated;
