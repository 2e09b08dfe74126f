-- Uploaded files. The bytes lie on disk under the row's id; the storage service alone reads and writes these rows.

create schema storage;

create table storage.objects (
  id uuid primary key,
  bucket text not null,
  path text not null,
  owner uuid references auth.users on delete cascade, -- null: the platform's own, whoever of the staff uploaded it
  type text not null,
  size bigint not null,
  cache_seconds integer not null,
  is_sealed boolean not null default false, -- with the setting FILES_KEY
  is_dropped boolean not null default false, -- reaches nobody; the engine takes it off the disk
  created_at timestamptz not null default now(),
  unique (bucket, path)
);
create index on storage.objects (owner);
create index on storage.objects (id) where is_dropped;

-- The picture or the voice of a message, by the address that the message holds: its path, whatever address our storage had.
create function attached_file(address text) returns text language sql immutable as $$
  select substring(address from '/storage/v1/object/public/chat-attachments/(.+)$')
$$;
grant execute on function attached_file to authenticated; -- whoever writes a message enters it in the index

-- Drops such a file of its owner, unless a message still shows it or an open report is about it.
create function drop_attachment(address text, _owner uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare found_id uuid := ( -- two messages that are taken back at once: the second one finds the first gone
  select id from storage.objects where bucket = 'chat-attachments' and path = attached_file(address) and owner = _owner for update);
begin
  update storage.objects set is_dropped = true
  where id = found_id
    and not exists (select from direct_messages where attached_file(coalesce(image_url, audio_url)) = path)
    and not exists (select from chat_group_messages where attached_file(coalesce(image_url, audio_url)) = path)
    and not exists (
      select from moderation_queue where status in ('pending', 'pending_review') and attached_file(attachment_url) = path);
end $$;

grant usage on schema storage to service_role;
grant all on all tables in schema storage to service_role;

-- Pages store the whole address of an uploaded picture, with that of the backend by which they reached it then. What is written
-- in chats has so many rows that pages put today's address in by themselves.
create function point_files_at(_backend text) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare c record;
begin
  for c in
    select attrelid::regclass as in_table, quote_ident(attname) as name, atttypid::regtype as type
    from pg_attribute join pg_class t on t.oid = attrelid
    where relnamespace = 'public'::regnamespace and relkind = 'r' and relname !~ 'messages$' and attname ~ '_url$'
      and atttypid in ('text'::regtype, 'text[]'::regtype) and attgenerated = '' and not attisdropped
  loop
    execute format('
      update %1$s t set %2$s = regexp_replace(t.%2$s::text, $1, $2, ''g'')::%3$s
      where t.%2$s::text like ''%%/storage/v1/object/public/%%'' and t.%2$s::text <> regexp_replace(t.%2$s::text, $1, $2, ''g'')', c.in_table, c.name, c.type)
      using 'https?://[^\s",]*?(/storage/v1/object/public/)', _backend || '\1';
  end loop;
end $$;
