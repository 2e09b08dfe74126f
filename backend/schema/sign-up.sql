-- What a new sign-in user gets, and how the profile follows the account.

create function claim_username(_user_id uuid, handle text) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare wanted text := lower(trim(handle));
begin
  if not is_reserved_username(wanted) then
    update profiles set username = wanted where user_id = _user_id;
  end if;
exception when unique_violation or check_violation then
  -- a sign-up never fails for its username: the page asks again
end $$;

-- Anybody can sign up with any address or number, and until one is proven, again with other names. The profile, by which
-- people are counted and found, comes with the proof. So does the username: a mistyped address would keep it from everybody.
create function follow_account() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  names jsonb := new.raw_user_meta_data;
  full_name text := coalesce(names ->> 'full_name', names ->> 'name');
begin
  if num_nonnulls(new.email_confirmed_at, new.phone_confirmed_at) = 0 then return null; end if;
  if num_nonnulls(old.email_confirmed_at, old.phone_confirmed_at) = 0 then
    insert into profiles (user_id, email, full_name, referral_code)
      values (new.id, new.email, case when refusal_of_name(full_name, new.id) is null then full_name end,
        upper(left(replace(gen_random_uuid()::text, '-', ''), 10)))
      on conflict (user_id) do update set full_name = excluded.full_name;
    perform claim_username(new.id, names ->> 'username');
  elsif new.email is distinct from old.email then
    update profiles set email = new.email where user_id = new.id;
  end if;
  return null;
end $$;
create trigger follow_account after insert or update on auth.users for each row execute function follow_account();

create table user_preferences (
  user_id uuid primary key references auth.users on delete cascade,
  primary_goal text,
  interests text[] not null default '{}',
  risk_tolerance text,
  onboarding_completed boolean not null default false,
  updated_at timestamptz not null default now()
);

create policy read on user_preferences for select to authenticated
  using (user_id = (select auth.uid()) or (select may('analytics', 'view')));
create policy insert on user_preferences for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on user_preferences for update to authenticated using (user_id = (select auth.uid()));
