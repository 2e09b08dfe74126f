-- What becomes of rows that an earlier version has left and that don't fit the present tables: runs in the old tables, before
-- their rows move into the new ones. Triggers are off. A column with another name gets it here; one that is gone, with values
-- in it, is dropped here, or no row moves. All of it runs at each change of the tables, also where it has been done before:
-- whoever brings a column back takes out the line that drops it.

-- Says it of a column: select pg_temp.rename_column('providers', 'strategy', 'approach');
create or replace function pg_temp.rename_column(in_table text, earlier name, present name) returns void
language plpgsql as $$
declare names name[] := array(
  select attname from pg_attribute where attrelid = to_regclass(in_table) and attnum > 0 and not attisdropped);
begin
  if earlier = any (names) and present <> all (names) then
    execute format('alter table %s rename %I to %I', in_table, earlier, present);
  end if;
end $$;

-- Gives up what is in a column: select pg_temp.drop_column('providers', 'strategy');
create or replace function pg_temp.drop_column(in_table text, earlier name) returns void language plpgsql as $$
begin
  -- with the old row rules and views that name it
  execute format('alter table if exists %s drop column if exists %I cascade', in_table, earlier);
end $$;

-- Messages that were taken back before their text went with them.
do $$
declare t text;
begin
  foreach t in array '{direct_messages, chat_group_messages}'::text[] loop
    execute format('update %I set content = '''', image_url = null, audio_url = null
      where deleted_at is not null and (content <> '''' or num_nonnulls(image_url, audio_url) > 0)', t);
  end loop;
end $$;

-- Before visits were noted, being seen in a chat was the only sign of one.
do $$
begin
  alter table profiles add column last_visit_at timestamptz;
  update profiles set last_visit_at = last_seen_at;
exception when duplicate_column then null;
end $$;

-- What inviting people earns stands with the referrals alone.
drop table if exists provider_earnings;
alter table referral_programs drop column if exists total_referrals, drop column if exists total_conversions;
