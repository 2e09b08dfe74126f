-- What becomes of rows that an earlier version has left and that don't fit the present tables: runs in the old tables, before
-- their rows move into the new ones. Triggers are off. A column with another name gets it here; one that is gone, with values
-- in it, is dropped here, or no row moves.

-- Messages that were taken back before their text went with them.
do $$
declare t text;
begin
  foreach t in array '{direct_messages, chat_group_messages}'::text[] loop
    execute format('update %I set content = '''', image_url = null, audio_url = null
      where deleted_at is not null and (content <> '''' or num_nonnulls(image_url, audio_url) > 0)', t);
  end loop;
end $$;
