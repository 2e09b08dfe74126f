-- What the row rules and triggers of all tables share.

-- Functions name tables of later files, so checks.sql checks their bodies at the end.
set check_function_bodies = off;

grant usage on schema public to anon, authenticated, service_role;

-- A new function is closed until its file names its callers.
alter default privileges revoke execute on functions from public;
alter default privileges grant execute on functions to service_role;

-- Who reads what

create temporary table hidden (
  in_table regclass, name name, unless text not null, instead text, in_order boolean not null, primary key (in_table, name));

-- Hides columns of a table from callers. The table's `read` rule says who finds a row; in it these columns are empty,
-- or say something `instead` (%I stands for the column), unless the condition `unless` holds, which is given once for
-- the whole table. The backend sees everything. readable.sql makes the view that callers read in place of the table.
-- `in_order` is for tables that are too long to be sorted: there the `read` rule stays on the table, so that rows are
-- found by an index.
create function hide(in_table regclass, names name[], unless text default null, instead text default 'null',
  in_order boolean default false) returns void
language plpgsql as $$
begin
  if to_regnamespace('readable') is not null then
    raise exception 'hide(''%'') comes too late: its file has to stand before readable.sql in load.ts', in_table;
  end if;
  unless := coalesce(unless, (select min(h.unless) from hidden h where h.in_table = hide.in_table));
  insert into hidden select in_table, name, unless, format(instead, name), in_order from unnest(names) name;
  execute format('prepare spelling as select %s, %s from %s where %s',
    array_to_string(names, ', '), format(instead, names[1]), in_table, unless);
  deallocate spelling;
end $$;

-- Who is calling

-- Whether somebody may do everything, also while they are banned.
create function has_full_access(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from user_roles where user_id = _user_id and role = 'admin')
    or exists (select from staff_members where user_id = _user_id and is_active and staff_role in ('admin', 'ceo'))
$$;

-- All rights of staff come from `is_admin` and `is_staff`. Both look for bans, which so take effect at once, long
-- before a token runs out. Members can ask about themselves alone.
create function is_admin(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select _user_id = coalesce(auth.uid(), _user_id) and has_full_access(_user_id) and not is_banned(_user_id)
$$;

create function is_staff(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select _user_id = coalesce(auth.uid(), _user_id) and not is_banned(_user_id)
    and exists (select from staff_members where user_id = _user_id and is_active)
$$;

create function is_moderator(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select _user_id = coalesce(auth.uid(), _user_id)
    and exists (select from user_roles where user_id = _user_id and role = 'moderator')
$$;

create function is_administrator() returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select is_admin(auth.uid())
$$;

create function is_console() returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select is_administrator() or is_staff(auth.uid())
$$;

create function holds_ban(is_active boolean, ban_type text, expires_at timestamptz) returns boolean language sql stable as $$
  select is_active and (ban_type = 'permanent' or expires_at is null or expires_at > now())
$$;

create function is_banned(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from user_bans where user_id = _user_id and holds_ban(is_active, ban_type, expires_at))
$$;

-- Null for whoever isn't banned, infinity for a ban without an end.
create function banned_until(_user_id uuid) returns timestamptz
language sql stable security definer set search_path = public, pg_temp as $$
  select max(case when ban_type = 'permanent' then 'infinity' else coalesce(expires_at, 'infinity') end)
  from user_bans where user_id = _user_id and holds_ban(is_active, ban_type, expires_at)
$$;

-- "January 5, 2027 at 14:30 UTC", and null for infinity.
create function in_words(moment timestamptz) returns text language sql stable as $$
  select to_char(moment at time zone 'UTC', 'FMMonth FMDD, YYYY" at "HH24:MI" UTC"')
$$;

-- True for functions, jobs and seeds, and inside security definer functions.
create function is_backend() returns boolean language sql stable as $$
  select current_user not in ('anon', 'authenticated')
$$;

-- Row rules do not hold inside procedures, so each of them begins with this.
create function signed_in_user() returns uuid
language plpgsql stable security definer set search_path = public, pg_temp as $$
declare me uuid := auth.uid();
begin
  if me is null then
    raise exception 'Please sign in first' using errcode = '42501';
  elsif is_banned(me) then
    raise exception 'Your account is suspended' using errcode = '42501';
  end if;
  return me;
end $$;

-- Rights of staff, as types: a misspelt one is an error, and not a right that nobody has.
create type staff_module as enum ('dashboard', 'analytics', 'users', 'roles', 'applications', 'kyc', 'content', 'moderation',
  'appeals', 'announcements', 'payments', 'transactions', 'payouts', 'campaigns', 'live_chat', 'reports', 'audit', 'settings');
create type staff_right as enum ('view', 'edit', 'delete');

create function get_my_module_access() returns table (module text, can_view boolean, can_edit boolean, can_delete boolean)
language sql stable security definer set search_path = public, pg_temp as $$
  select m::text, true, true, true from unnest(enum_range(null::staff_module)) m where is_admin(auth.uid())
  union all
  select p.module, p.can_view, p.can_edit, p.can_delete
  from staff_permissions p join staff_members s on s.id = p.staff_id
  where s.user_id = auth.uid() and is_staff(auth.uid()) and not is_admin(auth.uid())
$$;

create function may_any(modules staff_module[], wanted staff_right) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from get_my_module_access() a
    where a.module = any (modules::text[])
      and case wanted when 'view' then a.can_view when 'edit' then a.can_edit when 'delete' then a.can_delete end
  )
$$;

create function may(module staff_module, wanted staff_right) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select may_any(array[module], wanted)
$$;

-- What belongs to the caller

create function my_provider() returns uuid
language sql stable security definer set search_path = public, pg_temp as $$
  select id from providers where user_id = auth.uid()
$$;

-- A cancelled subscription stays paid for until it expires.
create function is_paid_for(status text, expires_at timestamptz) returns boolean language sql stable as $$
  select status = 'active' and (expires_at is null or expires_at > now()) or status = 'cancelled' and expires_at > now()
$$;

create function providers_subscribed_by(_user_id uuid) returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select coalesce(array_agg(provider_id), '{}') from provider_subscriptions
  where user_id = _user_id and is_paid_for(status, expires_at)
$$;

create function subscribed_providers() returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select providers_subscribed_by(auth.uid())
$$;

create function my_groups() returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select coalesce(array_agg(group_id), '{}') from chat_group_members where user_id = auth.uid()
$$;

create function led_groups() returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select coalesce(array_agg(group_id), '{}') from chat_group_members where user_id = auth.uid() and role = 'admin'
$$;

create function seen_categories() returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select coalesce(array_agg(id), '{}') from forum_categories
  where auth.uid() is not null and (
    not is_subscriber_only or provider_id = (select my_provider()) or provider_id = any ((select subscribed_providers())::uuid[])
    or (select may('content', 'view')))
$$;

create function owns_transfer(transfer uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from support_transfer_requests where id = transfer and user_id = auth.uid())
$$;

-- Whether one of the two has blocked the other, whichever it was.
create function is_blocked_with(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from dm_blocks
    where (blocker_id, blocked_id) in ((_user_id, auth.uid()), (auth.uid(), _user_id))
  )
$$;

-- Somebody who takes no messages still takes them from people to whom they have written.
create function may_write_to(_user_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select not is_blocked_with(_user_id) and (
    not exists (select from feed_preferences where user_id = _user_id and not allow_direct_messages)
    or exists (select from direct_messages where sender_id = _user_id and recipient_id = auth.uid())
  )
$$;

-- Confirmed tips of the user's streams, also of deleted ones, less what was paid out, in dollars. Other users learn nothing of it.
create function payout_balance(_user_id uuid) returns numeric
language sql stable security definer set search_path = public, pg_temp as $$
  select round(
    (select coalesce(sum(t.amount), 0)
     from crypto_payments t join providers p on p.id = t.provider_id
     where p.user_id = _user_id and t.status = 'confirmed')
    - (select coalesce(sum(amount), 0) from payout_requests where user_id = _user_id and status in ('approved', 'completed')),
    2)
  where auth.uid() is null or auth.uid() = _user_id or may('payouts', 'view') -- the backend has no id
$$;

-- Row rules run as the caller, so callers need the right to call these functions.
grant execute on function is_administrator, is_console, holds_ban, is_banned, is_backend, may, may_any, my_provider,
  subscribed_providers, my_groups, led_groups, seen_categories, owns_transfer, is_blocked_with, may_write_to
  to anon, authenticated;
grant execute on function payout_balance, has_full_access, is_admin, is_staff, is_moderator, get_my_module_access to authenticated;

-- Triggers for many tables

-- Refuses a caller's change of columns that they may not change. Arguments: the modules whose editors may change
-- everything, 'only' or 'not', and the columns. In their own rows editors are like anybody else, unless they have full
-- access. The triggers are called a_guard, so that they run before all others. One called a_guard_all holds for staff
-- as well: whose a row is and what it is worth decides where money goes.
create function guard() returns trigger language plpgsql as $$
declare
  c text;
  o jsonb := to_jsonb(old);
  n jsonb := to_jsonb(new);
  made text[];
begin
  if is_backend() then
    return new;
  elsif may_any(string_to_array(tg_argv[0], ' ')::staff_module[], 'edit') then
    if o ->> 'user_id' is distinct from auth.uid()::text or is_admin(auth.uid()) then return new; end if;
  end if;
  select array_agg(attname::text) into made from pg_attribute where attrelid = tg_relid and attgenerated <> '';
  for c in select jsonb_object_keys(n) loop -- generated columns are still empty in a BEFORE trigger
    if c <> all (coalesce(made, '{}')) and (tg_argv[1] = 'only') <> (c = any (tg_argv[2:])) and n -> c is distinct from o -> c then
      raise exception 'column % may not be changed', c using errcode = '42501';
    end if;
  end loop;
  return new;
end $$;

-- What people write to each other is dated by the backend's clock: with a time of their own somebody could foretell
-- yesterday's price, or keep a message the newest one forever. Rows that come together keep their order.
create function date_row() returns trigger language plpgsql as $$
begin
  if not is_backend() then new.created_at := clock_timestamp(); end if;
  return new;
end $$;

-- Nobody keeps an eye on a hundred keys, each of which opens their data.
create function limit_live_keys() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from profiles where user_id = new.user_id for no key update; -- those that are made at once are counted one by one
  if (select count(*) from public_api_keys where user_id = new.user_id and is_active)
    + (select count(*) from ea_api_keys where user_id = new.user_id and is_active) > 10 then
    raise exception 'You can have ten keys at once. Revoke one that you no longer use' using errcode = 'check_violation';
  end if;
  return null;
end $$;

-- A row that is written without a change keeps its date, so that open pages aren't sent it again: with a few bytes
-- somebody could send a hundred long messages to a whole group each time.
create function touch_updated_at() returns trigger language plpgsql as $$
begin
  if new is distinct from old then new.updated_at := now(); end if;
  return new;
end $$;

-- For changes that a start makes in rows which people may have written. A row that refuses its change stays as it is,
-- and is named in the answer.
create function change_rows(in_table regclass, change text, condition text) returns setof text language plpgsql as $$
declare
  at tid;
  id text;
begin
  execute format('update %s t set %s where %s', in_table, change, condition);
exception when data_exception or integrity_constraint_violation then
  for at, id in
    execute format('select ctid, coalesce(to_jsonb(t) ->> ''id'', to_jsonb(t) ->> ''user_id'') from %s t where %s', in_table, condition)
  loop
    begin
      execute format('update %s t set %s where t.ctid = $1', in_table, change) using at;
    exception when data_exception or integrity_constraint_violation then
      return next format('%s %s: %s', in_table, id, sqlerrm);
    end;
  end loop;
end $$;
