-- Forum groups, their conversations and posts.

create table forum_categories (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  slug text not null,
  description text,
  group_avatar_url text,
  is_broadcast_only boolean not null default false,
  is_subscriber_only boolean not null default false,
  provider_id uuid default my_provider() references providers on delete set null,
  invite_code text unique,
  sort_order integer not null default 0,
  created_by uuid default auth.uid() references auth.users on delete set null,
  created_at timestamptz not null default now()
);

create policy read on forum_categories for select to authenticated using (true);
create policy insert on forum_categories for insert to authenticated
  with check (
    created_by = (select auth.uid())
    and (provider_id = (select my_provider())
      or (provider_id is null and not is_broadcast_only and not is_subscriber_only))
  );
create trigger check_name before insert on forum_categories for each row execute function check_name('name');
create trigger keep_own_files before insert on forum_categories for each row execute function keep_own_files('group_avatar_url');

-- The list of chats sorts a group without a conversation by this date.
create trigger date_row before insert on forum_categories for each row execute function date_row();

-- In a broadcast-only group only its provider may post, or change the preview of a post in the list of chats.
create function has_voice_in(_category_id uuid) returns boolean language sql stable as $$
  select not exists (
    select from forum_categories
    where id = _category_id and is_broadcast_only and (provider_id = (select my_provider())) is not true)
$$;
grant execute on function has_voice_in to authenticated;

create table forum_topics (
  id uuid primary key default gen_random_uuid(),
  category_id uuid references forum_categories on delete cascade,
  user_id uuid references profiles (user_id) on delete set null,
  title text not null,
  is_pinned boolean not null default false,
  is_locked boolean not null default false,
  last_reply_at timestamptz,
  last_message_preview text,
  reply_count integer not null default 0,
  view_count integer default 0,
  created_at timestamptz not null default now()
);
-- Two people who open an empty group at once end up in one conversation.
create unique index forum_topics_main_chat on forum_topics (category_id) where is_pinned and title = 'Main Chat';

create policy read on forum_topics for select to authenticated
  using (category_id = any ((select seen_categories())::uuid[]) or (select may('content', 'view')));
create policy insert on forum_topics for insert to authenticated
  with check (user_id = (select auth.uid()) and category_id = any ((select seen_categories())::uuid[]));
create policy update on forum_topics for update to authenticated
  using (
    category_id = any ((select seen_categories())::uuid[]) and has_voice_in(category_id) or (select may('content', 'edit'))
  );
create policy delete on forum_topics for delete to authenticated using ((select may('content', 'delete')));
create trigger a_guard before update on forum_topics for each row
  execute function guard('content', 'only', 'last_reply_at', 'last_message_preview');

-- A group has one pinned conversation, whoever opens it and whatever they send along.
create function start_topic() returns trigger language plpgsql as $$
begin
  if is_backend() then return new; end if;
  if exists (select from forum_topics where category_id = new.category_id and is_pinned) then
    raise exception 'This group has a conversation already' using errcode = 'unique_violation';
  end if;
  select 'Main Chat', true, false, null, null, 0, 0, now()
  into new.title, new.is_pinned, new.is_locked, new.last_reply_at, new.last_message_preview, new.reply_count, new.view_count,
    new.created_at;
  return new;
end $$;
create trigger start_topic before insert on forum_topics for each row execute function start_topic();

-- Callers can't change when the last post came and how it begins: triggers of the posts keep both.
create function keep_last_post() returns trigger language plpgsql as $$
begin
  if not is_backend() then
    new.last_reply_at := old.last_reply_at;
    new.last_message_preview := old.last_message_preview;
  end if;
  return new;
end $$;
create trigger keep_last_post before update on forum_topics for each row execute function keep_last_post();

create table forum_posts (
  id uuid primary key default gen_random_uuid(),
  topic_id uuid not null references forum_topics on delete cascade,
  user_id uuid not null references profiles (user_id) on delete cascade,
  content text not null,
  signal_id uuid references signals on delete set null, -- the signal that its provider posted here
  is_deleted boolean not null default false,
  edited_at timestamptz,
  created_at timestamptz not null default now()
);
create index on forum_posts (topic_id, created_at desc);

create policy read on forum_posts for select to authenticated
  using (exists (select from forum_topics t where t.id = topic_id));
create policy insert on forum_posts for insert to authenticated
  with check (
    user_id = (select auth.uid())
    and exists (select from forum_topics t where t.id = topic_id and not t.is_locked and has_voice_in(t.category_id))
  );
grant insert (id, topic_id, user_id, content) on forum_posts to authenticated;

create trigger date_row before insert on forum_posts for each row execute function date_row();

create function beginning_of(words text) returns text language sql immutable as $$
  select left(words, 100) || case when char_length(words) > 100 then '…' else '' end
$$;

create function count_forum_post() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update forum_topics set reply_count = reply_count + 1 where id = new.topic_id;
  -- Of two posts that come at once, the older may be counted last: the newer one stays the last post.
  update forum_topics set last_reply_at = new.created_at,
    last_message_preview = beginning_of(new.content)
    where id = new.topic_id and (last_reply_at <= new.created_at) is not false;
  return null;
end $$;
create trigger count_forum_post after insert on forum_posts for each row execute function count_forum_post();

-- A post that moderators take down also leaves the preview in the list of chats.
create function preview_remaining_post() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  -- a post that is just being written comes before or after this
  perform from forum_topics where id = new.topic_id for no key update;
  update forum_topics set last_message_preview = (
    select beginning_of(content) from forum_posts where topic_id = new.topic_id and not is_deleted order by created_at desc limit 1)
  where id = new.topic_id;
  return null;
end $$;
create trigger preview_remaining_post after update on forum_posts for each row when (new.is_deleted <> old.is_deleted)
  execute function preview_remaining_post();

-- How many posts of others came after the caller's last visit to each of these conversations. Counting stops at 100:
-- lists show 99 at most, and a conversation that somebody never opens can have many thousand.
create function unread_posts(_topic_ids uuid[]) returns table (topic_id uuid, unread_count integer)
language sql stable as $$
  select t.id, n.unread
  from forum_topics t left join community_read_receipts r on r.user_id = auth.uid() and r.convo_id = t.id::text
  cross join lateral (
    select count(*)::integer as unread from (
      select from forum_posts p
      where p.topic_id = t.id and p.created_at > coalesce(r.last_read_at, '-infinity') and p.user_id <> auth.uid()
        and not p.is_deleted
      limit 100) p
  ) n
  where t.id = any (_topic_ids) and n.unread > 0
$$;
grant execute on function unread_posts to authenticated;

-- Pages mark a conversation as read when somebody leaves it: each time is a view.
create function count_view() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update forum_topics set view_count = coalesce(view_count, 0) + 1
    where id = case when new.convo_id ~ '^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$' then new.convo_id::uuid end;
  return null;
end $$;
create trigger count_view after insert or update of last_read_at on community_read_receipts for each row
  execute function count_view();

create table forum_bookmarks (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  topic_id uuid not null references forum_topics on delete cascade,
  created_at timestamptz not null default now(),
  unique (user_id, topic_id)
);

create policy read on forum_bookmarks for select to authenticated using (user_id = (select auth.uid()));
create policy insert on forum_bookmarks for insert to authenticated with check (user_id = (select auth.uid()));
create policy delete on forum_bookmarks for delete to authenticated using (user_id = (select auth.uid()));

-- Without a foreign key on post_id: a saved message that is gone stays listed.
create table forum_post_bookmarks (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  post_id uuid not null,
  created_at timestamptz not null default now(),
  unique (user_id, post_id)
);

create policy read on forum_post_bookmarks for select to authenticated using (user_id = (select auth.uid()));
create policy insert on forum_post_bookmarks for insert to authenticated with check (user_id = (select auth.uid()));
create policy delete on forum_post_bookmarks for delete to authenticated using (user_id = (select auth.uid()));
