-- Keeps at least one administrator who can sign in, and appoints the first one.

-- A sample account whose well-known password was taken away and that has no other. Nobody can get in or read its mails:
-- its address is made up.
create function is_deserted(u auth.users) returns boolean language sql stable as $$
  select u.sample_password is not null and u.encrypted_password is null
$$;

create function has_administrator() returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from (
      select user_id from user_roles where role = 'admin'
      union all
      select user_id from staff_members where is_active and staff_role in ('admin', 'ceo')
    ) administrators join auth.users u on u.id = user_id
    where not is_banned(user_id) and not is_deserted(u)
  )
$$;

-- Only an administrator can make another one or lift their ban, so the last one can't go. Only a start of the backend,
-- which runs without a role, may take away the sample's administrators: a new one is then appointed below.
create function keep_an_administrator() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  -- of two who leave at once, the second sees that the first has gone
  perform pg_advisory_xact_lock(hashtextextended('administrators', 0));
  if not has_administrator() and current_setting('role') <> 'none' then
    raise exception 'The platform needs an administrator. Give somebody else full access first.' using errcode = 'check_violation';
  end if;
  return null;
end $$;
create trigger keep_an_administrator after update or delete on staff_members for each row
  when (old.is_active and old.staff_role in ('admin', 'ceo')) execute function keep_an_administrator();
create trigger keep_an_administrator after insert or update on user_bans for each row
  when (new.is_active and has_full_access(new.user_id)) execute function keep_an_administrator();
create trigger keep_an_administrator after update or delete on user_roles for each row
  when (old.role = 'admin') execute function keep_an_administrator();

-- Ends every way into an account but its address: whoever reads the mails there can choose a new password.
create function shut_out(_user_id uuid) returns void
language sql security definer set search_path = public, pg_temp as $$
  delete from auth.sessions where user_id = _user_id;
  delete from auth.one_time_tokens where user_id = _user_id;
  update public_api_keys set is_active = false where user_id = _user_id and is_active;
  update ea_api_keys set is_active = false where user_id = _user_id and is_active;
  update auth.users set encrypted_password = null, phone = null, phone_confirmed_at = null, pending_email = null,
    raw_app_meta_data = raw_app_meta_data - 'google_id' where id = _user_id;
$$;

-- Makes somebody who has opened a link mailed to the operator's address the first administrator. Others may have had
-- the account before, so all other ways into it end.
create function appoint_first_administrator(_user_id uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform pg_advisory_xact_lock(hashtextextended('administrators', 0));
  if has_administrator() then return; end if;
  perform shut_out(_user_id);
  update auth.users set sample_password = null where id = _user_id;
  insert into user_roles (user_id, role) values (_user_id, 'admin') on conflict do nothing;
  insert into audit_log (admin_id, action_type, module, description, target_type, target_id, target_name)
    select _user_id, 'role_change', 'roles', 'Became the first administrator by the link mailed to ADMIN_EMAIL', 'user',
      _user_id::text, coalesce(nullif(full_name, ''), email) from profiles where user_id = _user_id;
end $$;
