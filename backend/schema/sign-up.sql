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

-- The username goes to whoever first proves an address: a mistyped one would keep it from everybody, its owner too.
create function take_names(account auth.users) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare names jsonb := account.raw_user_meta_data;
begin
  update profiles set full_name = coalesce(names ->> 'full_name', names ->> 'name') where user_id = account.id;
  if num_nonnulls(account.email_confirmed_at, account.phone_confirmed_at) > 0 then
    perform claim_username(account.id, names ->> 'username');
  end if;
end $$;

create function make_profile() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into profiles (user_id, email, referral_code) values (
    new.id, new.email, upper(left(replace(gen_random_uuid()::text, '-', ''), 10)));
  perform take_names(new);
  return null;
end $$;
create trigger make_profile after insert on auth.users for each row execute function make_profile();

create function follow_account() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if new.email is distinct from old.email then
    update profiles set email = new.email where user_id = new.id;
  end if;
  -- until it is confirmed, an address may sign up again, with other names
  if num_nonnulls(old.email_confirmed_at, old.phone_confirmed_at) = 0 then
    perform take_names(new);
  end if;
  return null;
end $$;
create trigger follow_account after update on auth.users for each row execute function follow_account();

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
