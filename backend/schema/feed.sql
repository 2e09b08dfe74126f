-- The change feed. Each change of these tables becomes a row of the log, and its id goes out as a notification:
-- the row itself might exceed what a notification can carry, and the write would fail with it.

create schema feed;

create table feed.log (
  id bigserial primary key,
  table_name text not null,
  kind text not null,
  row jsonb not null, -- without long values, but for a deleted row, which is here as a whole
  at timestamptz not null default now()
);

-- The tables and kinds of change that pages hear of, and the columns that they are told of a deleted row besides its
-- key.
create table feed.tables (
  table_name text primary key,
  kinds text not null,
  deleted_columns text[] not null default '{}'
);
insert into feed.tables (table_name, kinds) values
  ('signal_alerts', 'insert'),
  ('system_analytics', 'insert'),
  ('signals', 'insert or update or delete'),
  ('price_alerts', 'insert or update or delete'),
  ('feed_posts', 'insert or update or delete'),
  ('feed_comments', 'insert or update or delete'),
  ('provider_followers', 'insert or update or delete'),
  ('trade_journal', 'insert or update or delete'),
  ('copied_signals', 'insert or update or delete'),
  ('direct_messages', 'insert or update or delete'),
  ('message_reactions', 'insert or update or delete'),
  ('chat_group_members', 'insert or update or delete'),
  ('chat_group_messages', 'insert or update or delete'),
  ('chat_group_message_reactions', 'insert or update or delete'),
  ('forum_posts', 'insert or update'),
  ('support_transfer_requests', 'insert or update or delete'),
  ('live_chat_messages', 'insert'),
  ('system_alerts', 'insert or update or delete'),
  ('campaign_events', 'insert');
update feed.tables set deleted_columns = '{post_id}' where table_name = 'feed_comments';
update feed.tables set deleted_columns = '{message_id}' where table_name in ('message_reactions', 'chat_group_message_reactions');

-- The values that a filter can compare, and the key by which the row itself is read. Long ones are left out: somebody
-- who changes a word in a thousand long rows would keep everybody's news waiting.
create function feed.short_values(whole jsonb) returns jsonb language sql immutable as $$
  select jsonb_object_agg(key, value) from jsonb_each(whole) where pg_column_size(value) <= 2000
$$;

create function feed.note_change() returns trigger
language plpgsql security definer set search_path = feed, pg_temp as $$
declare
  noted bigint;
  old_row jsonb := to_jsonb(old);
  new_row jsonb := to_jsonb(new);
begin
  -- The progress of thousands of signals changes with every price, so pages that show it read it again by themselves.
  if new_row - 'rr_progress' = old_row - 'rr_progress' then return null; end if;
  insert into feed.log (table_name, kind, row) values (tg_table_name, tg_op, coalesce(short_values(new_row), old_row))
    returning id into noted;
  perform pg_notify('feed', noted::text);
  return null;
end $$;

do $$
declare t feed.tables;
begin
  for t in select * from feed.tables loop
    execute format('create trigger note_change after %s on %I for each row execute function feed.note_change()', t.kinds, t.table_name);
  end loop;
end $$;
