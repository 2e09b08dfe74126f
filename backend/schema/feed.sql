-- The change feed. Each change of these tables becomes a row of the log, and its id goes out as a notification:
-- the row itself might exceed what a notification can carry, and the write would fail with it.

create schema feed;

create table feed.log (
  id bigserial primary key,
  table_name text not null,
  kind text not null,
  row jsonb,
  old_row jsonb,
  at timestamptz not null default now()
);

-- Which tables, which kinds of change, and what a deletion tells besides the key.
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

create function feed.note_change() returns trigger
language plpgsql security definer set search_path = feed, pg_temp as $$
declare noted bigint;
begin
  -- The progress of thousands of signals moves with every price. What shows it looks again by itself.
  if to_jsonb(new) - 'rr_progress' = to_jsonb(old) - 'rr_progress' then return null; end if;
  insert into feed.log (table_name, kind, row, old_row) values (tg_table_name, tg_op, to_jsonb(new), to_jsonb(old))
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
