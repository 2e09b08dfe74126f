-- Making, joining and inviting to chat groups.

-- Whoever is put into a group is written to without having asked for it. So those who take no messages from the caller stay
-- out, and can come by its invite link.
create function create_chat_group(_name text, _description text, _member_ids uuid[]) returns uuid
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  me uuid := signed_in_user();
  made uuid;
begin
  if coalesce(_name, '') !~ '\S' then
    raise exception 'Please name the group';
  elsif cardinality(_member_ids) > 50 then
    raise exception 'A group begins with 50 people at most. Others can join by its invite link';
  end if;
  insert into chat_groups (name, description) values (trim(_name), _description) returning id into made;
  insert into chat_group_members (group_id, user_id, role) values (made, me, 'admin');
  insert into chat_group_members (group_id, user_id)
    select made, user_id from profiles
    where user_id = any (_member_ids) and user_id <> me and may_write_to(user_id);
  return made;
end $$;

create function get_chat_group_invite(_group_id uuid) returns text
language plpgsql stable security definer set search_path = public, pg_temp as $$
begin
  if _group_id = any (my_groups()) then
    return (select invite_code from chat_groups where id = _group_id);
  end if;
  raise exception 'Only members can see the invite link' using errcode = '42501';
end $$;

create function new_invite_code() returns text language sql volatile as $$
  select replace(gen_random_uuid()::text, '-', '')
$$;

create function create_chat_group_invite(_group_id uuid) returns text
language plpgsql security definer set search_path = public, pg_temp as $$
declare code text;
begin
  perform signed_in_user();
  if not _group_id = any (my_groups()) then
    raise exception 'Only members can create an invite link' using errcode = '42501';
  end if;
  -- a code that is already shared stays alive
  update chat_groups set invite_code = coalesce(invite_code, new_invite_code()) where id = _group_id
    returning invite_code into code;
  return code;
end $$;

create function rotate_chat_group_invite(_group_id uuid) returns text
language plpgsql security definer set search_path = public, pg_temp as $$
declare code text;
begin
  perform signed_in_user();
  if not _group_id = any (led_groups()) then
    raise exception 'Only admins of the group can change its invite link' using errcode = '42501';
  end if;
  update chat_groups set invite_code = new_invite_code() where id = _group_id returning invite_code into code;
  return code;
end $$;

create function revoke_chat_group_invite(_group_id uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform signed_in_user();
  if not _group_id = any (led_groups()) then
    raise exception 'Only admins of the group can remove its invite link' using errcode = '42501';
  end if;
  update chat_groups set invite_code = null where id = _group_id;
end $$;

create function join_chat_group_by_invite(_code text) returns uuid
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  me uuid := signed_in_user();
  joined uuid;
begin
  select id into joined from chat_groups where invite_code = _code;
  if not found then
    raise exception 'This invite link is no longer valid';
  end if;
  insert into chat_group_members (group_id, user_id) values (joined, me) on conflict do nothing;
  return joined;
end $$;

grant execute on function create_chat_group, get_chat_group_invite, create_chat_group_invite, rotate_chat_group_invite,
  revoke_chat_group_invite, join_chat_group_by_invite to authenticated;
