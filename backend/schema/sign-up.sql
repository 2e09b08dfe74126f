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

create function make_profile() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into profiles (user_id, full_name, email, referral_code) values (
    new.id, coalesce(new.raw_user_meta_data ->> 'full_name', new.raw_user_meta_data ->> 'name'), new.email,
    upper(left(replace(gen_random_uuid()::text, '-', ''), 10)));
  perform claim_username(new.id, new.raw_user_meta_data ->> 'username');
  return null;
end $$;
create trigger make_profile after insert on auth.users for each row execute function make_profile();

create function follow_account() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if new.email is distinct from old.email then
    update profiles set email = new.email where user_id = new.id;
  end if;
  -- an address that was never confirmed may sign up again, with other names
  if old.email_confirmed_at is null and old.phone_confirmed_at is null and new.raw_user_meta_data <> old.raw_user_meta_data then
    update profiles set full_name = new.raw_user_meta_data ->> 'full_name', username = null where user_id = new.id;
    perform claim_username(new.id, new.raw_user_meta_data ->> 'username');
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
