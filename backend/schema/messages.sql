-- Messages between two people.

create table direct_messages (
  id uuid primary key default gen_random_uuid(),
  sender_id uuid not null references auth.users on delete cascade,
  recipient_id uuid not null references auth.users on delete cascade,
  content text not null,
  message_type text not null default 'text',
  image_url text,
  audio_url text,
  reply_to_id uuid references direct_messages on delete set null,
  read_at timestamptz,
  delivered_at timestamptz,
  is_read boolean not null default false,
  deleted_at timestamptz,
  is_removed boolean not null default false, -- by moderators
  edited_at timestamptz,
  edit_count integer not null default 0,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on direct_messages (sender_id, recipient_id, created_at desc);
create index on direct_messages (recipient_id, sender_id, created_at desc);
create index on direct_messages (recipient_id, sender_id) where read_at is null and deleted_at is null;
create index on direct_messages (attached_file(coalesce(image_url, audio_url)))
  where attached_file(coalesce(image_url, audio_url)) is not null;

create policy read on direct_messages for select to authenticated
  using ((select auth.uid()) in (sender_id, recipient_id) and (not is_removed or sender_id = (select auth.uid())));
-- A deleted message is empty for everybody but its author, be it in the thread, in a quote or in a search.
select hide('direct_messages', '{content, image_url, audio_url}', instead => '''''', in_order => true,
  unless => 'deleted_at is null or sender_id = (select auth.uid())');
-- Nobody can send a message as read already: it would never be noticed.
create policy insert on direct_messages for insert to authenticated with check (
  sender_id = (select auth.uid()) and may_write_to(recipient_id) and num_nonnulls(read_at, delivered_at) = 0 and not is_read
);
-- The recipient marks messages as read, but can't change deleted ones: an error would tell whether a guess at their
-- words is right.
create policy update on direct_messages for update to authenticated
  using (sender_id = (select auth.uid()) or recipient_id = (select auth.uid()) and deleted_at is null);

-- Three guards, because whoever writes to themselves is sender and recipient at once.
create trigger a_guard before update on direct_messages for each row
  execute function guard('', 'only', 'content', 'deleted_at', 'read_at', 'delivered_at', 'is_read');
create trigger a_guard_recipient before update on direct_messages for each row
  when (old.sender_id <> auth.uid()) execute function guard('', 'not', 'content', 'deleted_at');
create trigger a_guard_sender before update on direct_messages for each row
  when (old.recipient_id <> auth.uid()) execute function guard('', 'not', 'read_at', 'delivered_at', 'is_read');

create trigger date_row before insert on direct_messages for each row execute function date_row();

create function mark_edited() returns trigger language plpgsql as $$
begin
  new.edited_at := now();
  new.edit_count := old.edit_count + 1;
  return new;
end $$;
create trigger mark_edited before update on direct_messages for each row
  when (old.content <> new.content) execute function mark_edited();
create trigger touch_updated_at before update on direct_messages for each row execute function touch_updated_at();

-- A deleted message stays deleted, with the words that it had. Deleting it again is no error: the answer to the first
-- time can have got lost.
create function stay_deleted() returns trigger language plpgsql as $$
begin
  if new.content <> old.content then raise exception 'This message was deleted' using errcode = '42501'; end if;
  new.deleted_at := old.deleted_at;
  return new;
end $$;
create trigger stay_deleted before update on direct_messages for each row
  when (old.deleted_at is not null) execute function stay_deleted();

create function drop_deleted_file() returns trigger language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform drop_attachment(coalesce(old.image_url, old.audio_url), old.sender_id);
  return null;
end $$;
create trigger drop_deleted_file after update on direct_messages for each row
  when (new.deleted_at is not null and old.deleted_at is null) execute function drop_deleted_file();

-- Editing a message is like sending a new one, so the recipient has to take messages from its author.
create function refuse_unwanted_edit() returns trigger language plpgsql as $$
begin
  if not is_backend() and not may_write_to(new.recipient_id) then
    raise exception 'This person takes no messages from you' using errcode = '42501';
  end if;
  return new;
end $$;
create trigger refuse_unwanted_edit before update on direct_messages for each row
  when (old.content <> new.content) execute function refuse_unwanted_edit();

-- One emoji, with skin tone, joined to others, as a flag or as a key. The longest takes ten characters; a chain of
-- hundreds would be drawn one by one. Only row rules call this, and no constraint, so that earlier reactions stay.
create function is_emoji(sign text) returns boolean language sql immutable as $$
  select char_length(sign) <= 10 and sign ~ (
    '^(?:[#*0-9]\uFE0F?\u20E3|[\U0001F1E6-\U0001F1FF]{2}|' || one || '(?:\u200D' || one || ')*[\U000E0020-\U000E007F]*)$')
  from (values (
    '[\u00A9\u00AE\u203C\u2049\u2122\u2139\u2190-\u21FF\u2300-\u23FF\u24C2\u25A0-\u27BF\u2934\u2935\u2B00-\u2BFF\u3030'
    '\u303D\u3297\u3299\U0001F000-\U0001F1E5\U0001F200-\U0001FAFF]\uFE0F?[\U0001F3FB-\U0001F3FF]?')) e (one)
$$;
grant execute on function is_emoji to authenticated;

-- The beginning of a message for a list, longer than its widest row: whole messages of many people would be too much
-- for one answer. Deleted ones are empty here, too.
create function shown_in_row(content text, deleted_at timestamptz, sender_id uuid) returns text language sql stable as $$
  select case when deleted_at is null or sender_id = auth.uid() then left(content, 300) else '' end
$$;
grant execute on function shown_in_row to authenticated;

-- The caller's conversations, the last active first: the newest message of each, and how many wait to be read. It goes
-- from one person to the next along the indexes, so that a conversation of many thousand messages costs no more than a
-- short one. For that it repeats the `read` rule in parts: with the rule's own `or`, whole conversations would be read
-- and sorted.
create function my_conversations() returns table (
  other_user_id uuid, id uuid, sender_id uuid, content text, message_type text, read_at timestamptz, deleted_at timestamptz,
  created_at timestamptz, unread_count integer
) language sql stable security definer set search_path = public, pg_temp as $$
  with recursive others (id) as (
    select '00000000-0000-0000-0000-000000000000'::uuid
    union all
    select least(
      (select m.recipient_id from direct_messages m where m.sender_id = auth.uid() and m.recipient_id > o.id
       order by m.recipient_id limit 1),
      (select m.sender_id from direct_messages m where m.recipient_id = auth.uid() and m.sender_id > o.id
       order by m.sender_id limit 1))
    from others o where o.id is not null
  )
  select o.id, last.*, (
    select count(*)::integer from direct_messages m
    where m.recipient_id = auth.uid() and m.sender_id = o.id and m.read_at is null and m.deleted_at is null
      and m.sender_id <> m.recipient_id and not m.is_removed)
  from others o cross join lateral (
    select n.id, n.sender_id, shown_in_row(n.content, n.deleted_at, n.sender_id), n.message_type, n.read_at, n.deleted_at,
      n.created_at
    from (
      (select * from direct_messages m where m.sender_id = auth.uid() and m.recipient_id = o.id
       order by m.created_at desc limit 1)
      union all
      (select * from direct_messages m where m.recipient_id = auth.uid() and m.sender_id = o.id and not m.is_removed
       order by m.created_at desc limit 1)
    ) n order by n.created_at desc limit 1
  ) last
  order by last.created_at desc
$$;
grant execute on function my_conversations to authenticated;

create table message_reactions (
  id uuid primary key default gen_random_uuid(),
  message_id uuid not null references direct_messages on delete cascade,
  user_id uuid not null references auth.users on delete cascade,
  emoji text not null,
  created_at timestamptz not null default now(),
  unique (message_id, user_id, emoji)
);

-- The message's own rules decide who sees it.
create policy read on message_reactions for select to authenticated
  using (exists (select from direct_messages m where m.id = message_id));
create policy insert on message_reactions for insert to authenticated
  with check (
    user_id = (select auth.uid()) and is_emoji(emoji)
    and exists (
      select from direct_messages m
      where m.id = message_id and not is_blocked_with(case m.sender_id when (select auth.uid()) then m.recipient_id else m.sender_id end)
    )
  );
create policy delete on message_reactions for delete to authenticated using (user_id = (select auth.uid()));

create table dm_blocks (
  id uuid primary key default gen_random_uuid(),
  blocker_id uuid not null references auth.users on delete cascade,
  blocked_id uuid not null references auth.users on delete cascade,
  created_at timestamptz not null default now(),
  unique (blocker_id, blocked_id)
);

create policy read on dm_blocks for select to authenticated using ((select auth.uid()) in (blocker_id, blocked_id));
create policy insert on dm_blocks for insert to authenticated with check (blocker_id = (select auth.uid()));
create policy delete on dm_blocks for delete to authenticated using (blocker_id = (select auth.uid()));

create table community_read_receipts (
  user_id uuid references auth.users on delete cascade,
  convo_id text,
  convo_type text not null,
  last_read_at timestamptz default now(),
  muted_until timestamptz,
  primary key (user_id, convo_id)
);

create policy read on community_read_receipts for select to authenticated using (user_id = (select auth.uid()));
create policy insert on community_read_receipts for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on community_read_receipts for update to authenticated using (user_id = (select auth.uid()));
