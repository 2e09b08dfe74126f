-- Chat groups and providers' broadcast channels. Groups are made and joined through procedures only.

create table chat_groups (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  description text,
  avatar_url text,
  type text not null default 'group' check (type in ('group', 'broadcast')),
  provider_id uuid references providers on delete cascade,
  invite_code text unique,
  created_at timestamptz not null default now()
);
create unique index on chat_groups (provider_id) where type = 'broadcast';

-- An invited person reads the group's name before joining, by asking for exactly its code.
create policy read on chat_groups for select to authenticated
  using (
    id = any ((select my_groups())::uuid[])
    or type = 'broadcast' and provider_id <> all ((select unlisted_providers())::uuid[])
    or invite_code = (select nullif(current_setting('request.invite_code', true), ''))
  );
-- Only groups are checked: a channel bears its provider's name.
create trigger check_name before insert on chat_groups for each row when (new.type = 'group')
  execute function check_name('name');

create table chat_group_members (
  group_id uuid references chat_groups on delete cascade,
  user_id uuid references auth.users on delete cascade,
  role text not null default 'member' check (role in ('admin', 'member')),
  muted_until timestamptz,
  last_read_at timestamptz default now(), -- so earlier messages aren't unread for a newcomer
  joined_at timestamptz not null default now(),
  primary key (group_id, user_id)
);

-- Everybody can count the members of a channel, but only its members see who they are.
create policy read on chat_group_members for select to authenticated using (
  group_id = any ((select my_groups())::uuid[]) or group_id in (select id from chat_groups where type = 'broadcast'));
select hide('chat_group_members', '{user_id, muted_until, last_read_at}',
  unless => 'group_id = any ((select my_groups())::uuid[])');
create policy update on chat_group_members for update to authenticated using (user_id = (select auth.uid()));
-- Providers can't leave their channel: without them it would stay silent for good.
create policy delete on chat_group_members for delete to authenticated using (
  case role
    when 'member' then user_id = (select auth.uid()) or group_id = any ((select led_groups())::uuid[])
    else user_id = (select auth.uid()) and exists (select from chat_groups g where g.id = group_id and g.type = 'group')
  end);
create trigger a_guard before update on chat_group_members for each row
  execute function guard('', 'only', 'muted_until', 'last_read_at');

-- A group always has an admin. Once the only one has left, it is the member who has been there longest, or the first to
-- join an empty group. That member may be leaving at the same moment, so the loop looks again. A channel belongs to its
-- provider.
create function keep_group_led() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare led uuid := coalesce(new.group_id, old.group_id);
begin
  -- of two who leave at once, the second sees that the first has gone
  perform from chat_groups where id = led and type = 'group' for no key update;
  if not found then return null; end if;
  while exists (select from chat_group_members where group_id = led)
    and not exists (select from chat_group_members where group_id = led and role = 'admin')
  loop
    update chat_group_members set role = 'admin' where group_id = led and user_id = (
      select user_id from chat_group_members where group_id = led order by joined_at, user_id limit 1);
  end loop;
  return null;
end $$;
create trigger keep_group_led after delete on chat_group_members for each row
  when (old.role = 'admin') execute function keep_group_led();
create trigger lead_empty_group after insert on chat_group_members for each row
  when (new.role <> 'admin') execute function keep_group_led();

create table chat_group_messages (
  id uuid primary key default gen_random_uuid(),
  group_id uuid not null references chat_groups on delete cascade,
  sender_id uuid not null references auth.users on delete cascade,
  content text not null,
  message_type text default 'text',
  image_url text,
  audio_url text,
  reply_to_id uuid references chat_group_messages on delete set null,
  signal_id uuid references signals on delete set null, -- the signal that a message of the type "signal" tells of
  deleted_at timestamptz,
  is_removed boolean not null default false, -- by moderators
  edited_at timestamptz,
  edit_count integer not null default 0,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on chat_group_messages (group_id, created_at desc);
create index on chat_group_messages (attached_file(coalesce(image_url, audio_url)))
  where attached_file(coalesce(image_url, audio_url)) is not null;

create policy read on chat_group_messages for select to authenticated
  using (group_id = any ((select my_groups())::uuid[]) and (not is_removed or sender_id = (select auth.uid())));
select hide('chat_group_messages', '{content, image_url, audio_url}', instead => '''''', in_order => true,
  unless => 'deleted_at is null or sender_id = (select auth.uid())');
create policy insert on chat_group_messages for insert to authenticated
  with check (
    sender_id = (select auth.uid())
    and message_type is distinct from 'signal' -- only the backend posts signals
    and group_id = any ((select my_groups())::uuid[])
    and (
      group_id = any ((select led_groups())::uuid[])
      or exists (select from chat_groups g where g.id = group_id and g.type = 'group')
    )
  );
grant insert (id, group_id, sender_id, content, message_type, image_url, audio_url, reply_to_id)
  on chat_group_messages to authenticated;
create policy update on chat_group_messages for update to authenticated using (sender_id = (select auth.uid()));
create trigger date_row before insert on chat_group_messages for each row execute function date_row();
create trigger a_guard before update on chat_group_messages for each row
  execute function guard('', 'only', 'content', 'deleted_at');
create trigger mark_edited before update on chat_group_messages for each row
  when (old.content <> new.content) execute function mark_edited();
create trigger stay_deleted before update on chat_group_messages for each row
  when (old.deleted_at is not null) execute function stay_deleted();
create trigger drop_deleted_file after update on chat_group_messages for each row
  when (new.deleted_at is not null and old.deleted_at is null) execute function drop_deleted_file();
create trigger touch_updated_at before update on chat_group_messages for each row execute function touch_updated_at();

-- What the list of the caller's groups says of each: its newest message, and how many others have written since the caller's
-- last visit. A group without messages has no row.
create function my_group_activity() returns table (
  group_id uuid, sender_id uuid, content text, message_type text, deleted_at timestamptz, created_at timestamptz,
  unread_count integer
) language sql stable as $$
  select g.group_id, last.*, (
    select count(*)::integer from chat_group_messages m
    where m.group_id = g.group_id and m.created_at > coalesce(g.last_read_at, '-infinity') and m.deleted_at is null
      and m.sender_id <> auth.uid())
  from chat_group_members g cross join lateral (
    select m.sender_id, shown_in_row(m.content, m.deleted_at, m.sender_id), m.message_type, m.deleted_at, m.created_at
    from chat_group_messages m where m.group_id = g.group_id order by m.created_at desc limit 1
  ) last
  where g.user_id = auth.uid()
  order by last.created_at desc
$$;
grant execute on function my_group_activity to authenticated;

create table chat_group_message_reactions (
  id uuid primary key default gen_random_uuid(),
  message_id uuid not null references chat_group_messages on delete cascade,
  user_id uuid not null references auth.users on delete cascade,
  emoji text not null,
  created_at timestamptz not null default now(),
  unique (message_id, user_id, emoji)
);

-- Only members see a group's messages, so who finds the message is a member.
create policy read on chat_group_message_reactions for select to authenticated
  using (exists (select from chat_group_messages m where m.id = message_id));
create policy insert on chat_group_message_reactions for insert to authenticated
  with check (
    user_id = (select auth.uid()) and is_emoji(emoji)
    and exists (select from chat_group_messages m where m.id = message_id)
  );
create policy delete on chat_group_message_reactions for delete to authenticated using (user_id = (select auth.uid()));
