-- Hired users, what they may do, what they did, and the bans they set.

create table staff_members (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users on delete cascade,
  staff_role text not null default 'moderator' check (staff_role in ('moderator', 'admin', 'ceo')),
  job_title text,
  department text,
  is_active boolean not null default true,
  hired_at timestamptz not null default now()
);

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
  module text not null check (module in (
    'dashboard', 'analytics', 'users', 'roles', 'applications', 'kyc', 'content', 'moderation', 'appeals',
    'announcements', 'payments', 'transactions', 'payouts', 'campaigns', 'live_chat', 'reports', 'audit', 'settings')),
  can_view boolean not null default false,
  can_edit boolean not null default false,
  can_delete boolean not null default false,
  primary key (staff_id, module)
);

create policy read on staff_permissions for select to authenticated using ((select may('roles', 'view')));
create policy insert on staff_permissions for insert to authenticated with check ((select is_admin(auth.uid())));
create policy update on staff_permissions for update to authenticated using ((select is_admin(auth.uid())));
create policy delete on staff_permissions for delete to authenticated using ((select is_admin(auth.uid())));

create function save_staff_member(
  p_staff_id uuid, p_staff_role text, p_job_title text, p_department text, p_permissions jsonb
) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare held text;
begin
  perform signed_in_user();
  if not is_admin(auth.uid()) then
    raise exception 'Only administrators can change staff members' using errcode = '42501';
  end if;
  select staff_role into held from staff_members where id = p_staff_id for update;
  if not found then
    raise exception 'This staff member does not exist';
  end if;
  if 'ceo' in (held, p_staff_role) and not is_ceo() then
    raise exception 'Only a CEO can change the CEO role' using errcode = '42501';
  end if;
  update staff_members
    set staff_role = p_staff_role, job_title = p_job_title, department = p_department
    where id = p_staff_id;
  delete from staff_permissions where staff_id = p_staff_id;
  insert into staff_permissions (staff_id, module, can_view, can_edit, can_delete)
    select p_staff_id, module, coalesce(can_view, false), coalesce(can_edit, false), coalesce(can_delete, false)
    from jsonb_to_recordset(p_permissions) as grants (module text, can_view boolean, can_edit boolean, can_delete boolean)
    where can_view or can_edit or can_delete;
end $$;
grant execute on function save_staff_member to authenticated;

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

-- A banned person can't even sign in, so who may do everything is out of the others' reach.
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

create policy read on user_bans for select to authenticated using ((select may_any('users roles appeals', 'view')));
create policy insert on user_bans for insert to authenticated
  with check ((select may_any('users roles', 'edit')) and may_ban(user_id));
-- a ban that is switched on again is a ban
create policy update on user_bans for update to authenticated
  using ((select may_any('users roles', 'edit'))) with check (not is_active or may_ban(user_id));
create trigger a_guard before update on user_bans for each row execute function guard('', 'only', 'is_active');

-- It is read once the ban is over.
create function tell_of_ban() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about, created_at)
  select new.user_id, 'ban', title, 'Write to us if you have questions.', '/help', array[tg_table_name], at
  from (values (true, 'Your account was suspended', new.created_at), (false, 'Your account is open again', now()))
    words (is_active, title, at)
  where words.is_active = new.is_active;
  return null;
end $$;
create trigger tell_of_ban after insert on user_bans for each row when (new.is_active) execute function tell_of_ban();
create trigger tell_of_changed_ban after update on user_bans for each row when (new.is_active <> old.is_active)
  execute function tell_of_ban();

-- Only an administrator can make another one or lift their ban. With the last one gone the console would stay shut.
create function keep_an_administrator() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform pg_advisory_xact_lock(hashtextextended('administrators', 0)); -- two who leave at once see each other go
  if not exists (
    select from (
      select user_id from user_roles where role = 'admin'
      union all
      select user_id from staff_members where is_active and staff_role in ('admin', 'ceo')
    ) administrators
    where not is_banned(user_id)
  ) then
    raise exception 'The platform needs an administrator. Give somebody else full access first.' using errcode = 'check_violation';
  end if;
  return null;
end $$;
create trigger keep_an_administrator after update or delete on staff_members for each row
  when (old.is_active and old.staff_role in ('admin', 'ceo')) execute function keep_an_administrator();
create trigger keep_an_administrator after insert or update on user_bans for each row
  when (new.is_active and has_full_access(new.user_id)) execute function keep_an_administrator();
