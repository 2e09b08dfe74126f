-- Hired users, what they may do, what they did, and the bans they set.

create table staff_members (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users on delete cascade,
  staff_role text not null default 'moderator' check (staff_role in ('moderator', 'admin', 'ceo')),
  job_title text,
  department text,
  is_active boolean not null default true,
  hired_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on staff_members for each row execute function touch_updated_at();

create function is_ceo() returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from staff_members where user_id = auth.uid() and is_active and staff_role = 'ceo')
$$;
grant execute on function is_ceo to authenticated;

create policy read on staff_members for select to authenticated
  using (user_id = (select auth.uid()) or (select is_console()));
create policy insert on staff_members for insert to authenticated
  with check ((select is_admin(auth.uid())) and (staff_role <> 'ceo' or (select is_ceo())));
-- "using" looks at the old row and "check" at the new one: nobody but a ceo makes or unmakes a ceo
create policy update on staff_members for update to authenticated
  using ((select is_admin(auth.uid())) and (staff_role <> 'ceo' or (select is_ceo())))
  with check ((select is_admin(auth.uid())) and (staff_role <> 'ceo' or (select is_ceo())));

create table staff_permissions (
  staff_id uuid not null references staff_members on delete cascade,
  module text not null check (module::staff_module is not null),
  can_view boolean not null default false,
  can_edit boolean not null default false,
  can_delete boolean not null default false,
  primary key (staff_id, module)
);

create policy read on staff_permissions for select to authenticated using ((select may('roles', 'view')));
create policy insert on staff_permissions for insert to authenticated with check ((select is_admin(auth.uid())));
create policy update on staff_permissions for update to authenticated using ((select is_admin(auth.uid())));
create policy delete on staff_permissions for delete to authenticated using ((select is_admin(auth.uid())));

-- Changes the grants that a page has shown into the wanted ones, flag by flag: `{"kyc": {"can_view": true}}`. What
-- others have granted or withdrawn meanwhile stays.
create function change_grants(_staff_id uuid, _shown jsonb, _wanted jsonb) returns void
language plpgsql set search_path = public, pg_temp as $$
begin
  perform from staff_members where id = _staff_id for update; -- so that no grant is dropped as empty while somebody else fills it
  insert into staff_permissions (staff_id, module)
    select _staff_id, module from jsonb_object_keys(_wanted) module
    on conflict do nothing;
  update staff_permissions held
    set (can_view, can_edit, can_delete) = (
      select can_view, can_edit, can_delete
      from jsonb_populate_record(held, (
        select jsonb_object_agg(flag, value) from jsonb_each(_wanted -> module) wanted (flag, value)
        where value <> coalesce(_shown -> module -> flag, 'false'))))
    where staff_id = _staff_id and _wanted ? module;
  delete from staff_permissions where staff_id = _staff_id and not (can_view or can_edit or can_delete);
end $$;
grant execute on function change_grants to authenticated;

create table audit_log (
  id uuid primary key default gen_random_uuid(),
  admin_id uuid default auth.uid() references auth.users on delete set null,
  action_type text not null,
  module text not null,
  description text not null,
  target_type text,
  target_id text,
  target_name text,
  metadata jsonb,
  created_at timestamptz not null default now()
);
create index on audit_log (created_at desc);

create policy read on audit_log for select to authenticated using ((select may('audit', 'view')));
create policy insert on audit_log for insert to authenticated
  with check (admin_id = (select auth.uid()) and (select is_console()));
create trigger date_row before insert on audit_log for each row execute function date_row();

-- Somebody who may do everything can be banned only by their like.
create function may_ban(_user_id uuid) returns boolean language sql stable as $$
  select not has_full_access(_user_id) or is_admin(auth.uid())
$$;
grant execute on function may_ban to authenticated;

create table user_bans (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  banned_by uuid references auth.users on delete set null,
  reason text not null,
  ban_type text not null default 'temporary',
  expires_at timestamptz,
  is_active boolean not null default true,
  created_at timestamptz not null default now()
);

-- A ban without an end is permanent: the page of all users doesn't say so itself.
create function name_ban_type() returns trigger language plpgsql as $$
begin
  new.ban_type := 'permanent';
  return new;
end $$;
create trigger name_ban_type before insert on user_bans for each row when (new.expires_at is null)
  execute function name_ban_type();

create policy read on user_bans for select to authenticated using ((select may_any('{users, roles, appeals}', 'view')));
create policy insert on user_bans for insert to authenticated
  with check ((select may_any('{users, roles}', 'edit')) and may_ban(user_id));
-- switching a ban on again needs the same right as a new one
create policy update on user_bans for update to authenticated
  using ((select may_any('{users, roles}', 'edit'))) with check (not is_active or may_ban(user_id));
create trigger a_guard before update on user_bans for each row execute function guard('', 'only', 'is_active');

-- Ends all sessions, or an open page could go on for up to an hour. The lock waits for somebody who is just signing in:
-- their new session ends, too.
create function end_banned_sessions() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from auth.users where id = new.user_id for no key update;
  delete from auth.sessions where user_id = new.user_id;
  return null;
end $$;
create trigger end_banned_sessions after insert or update of is_active on user_bans for each row when (new.is_active)
  execute function end_banned_sessions();

-- Whoever is banned reads it in a letter. Open pages hear at once that there is something new, and that their session has ended.
create function tell_of_ban() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare until timestamptz := banned_until(new.user_id);
begin
  insert into notifications (user_id, type, title, message, link, about, created_at)
  select new.user_id, 'ban', title,
    coalesce('It opens again on ' || in_words(until) || '. ', '') || 'Write to us if you have questions.',
    '/contact', array[tg_table_name], at
  from (values (true, true, 'Your account was suspended', new.created_at), (false, false, 'Your account is open again', now()),
      (false, true, 'Your account is still suspended', now())) words (is_active, is_banned, title, at)
  where words.is_active = new.is_active and words.is_banned = (until is not null)
    -- a ban that runs out beside a longer one changes nothing
    and (until is null or holds_ban(true, new.ban_type, new.expires_at))
    -- people are told once of several bans that are lifted together
    and not exists (select from notifications n where n.user_id = new.user_id and n.title = words.title and n.created_at = at);
  return null;
end $$;
create trigger tell_of_ban after insert on user_bans for each row when (new.is_active) execute function tell_of_ban();
create trigger tell_of_changed_ban after update on user_bans for each row when (new.is_active <> old.is_active)
  execute function tell_of_ban();

-- Enters into the audit log whom staff ban and whose bans they lift; an approved appeal has an entry of its own. The
-- log names the nearest of the lengths that pages offer: a month can have 28 days, and a day 25 hours.
create function note_bans() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into audit_log (action_type, module, description, target_type, target_id, target_name, metadata)
  select distinct action, 'users', said, 'user', user_id::text, name_of(user_id), details
  from changed left join lateral (
      select duration from (values ('1h', 1), ('24h', 24), ('7d', 168), ('30d', 720)) offered (duration, hours)
      order by abs(hours - extract(epoch from expires_at - changed.created_at) / 3600) limit 1) lasts on expires_at is not null
    cross join lateral (
      select 'ban' as action, 'Banned user for: ' || reason as said,
          jsonb_build_object('reason', reason, 'duration', coalesce(duration, 'permanent')) as details where is_active
      union all
      select 'unban', 'Unbanned user', null where not is_active) told
  where auth.uid() is not null;
  return null;
end $$;
create trigger note_new_bans after insert on user_bans referencing new table as changed
  for each statement when (pg_trigger_depth() = 0) execute function note_bans();
create trigger note_changed_bans after update on user_bans referencing new table as changed
  for each statement when (pg_trigger_depth() = 0) execute function note_bans();
