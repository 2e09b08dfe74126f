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
    and not exists (select from direct_messages where attached_file(coalesce(image_url, audio_url)) = path and deleted_at is null)
    and not exists (select from chat_group_messages where attached_file(coalesce(image_url, audio_url)) = path and deleted_at is null)
    and not exists (
      select from moderation_queue where status in ('pending', 'pending_review') and attached_file(attachment_url) = path);
end $$;

grant usage on schema storage to service_role;
grant all on all tables in schema storage to service_role;

-- Where pages find the storage today: `point_files_at` says it anew at each start.
create function files_address() returns text language sql stable as $$ select 'http://localhost:4401' $$;

-- Where a picture or a recording lies, whatever address our storage had when it was stored: there or with Google, whose accounts
-- bring a portrait along. Null for any other place, which would learn who looks at it, and when.
create function own_file(address text) returns text language sql stable as $$
  select case when address ~ '^https://lh\d\.googleusercontent\.com/\S+$' then address
    else files_address() || substring(address from '/storage/v1/object/public/(?!.*(?:\.|%2[eE]){2})\S+$') end
$$;
grant execute on function files_address, own_file to authenticated;

-- Takes the columns in which members keep such addresses. One that is stored already keeps nobody from saving the rest.
create function keep_own_files() returns trigger language plpgsql as $$
declare
  name text;
  given text;
begin
  if is_backend() then return new; end if;
  foreach name in array tg_argv loop
    given := nullif(to_jsonb(new) ->> name, '');
    continue when given is not distinct from to_jsonb(old) ->> name or char_length(given) > 2000; -- its table refuses that
    if own_file(given) is null and given is not null then
      raise exception 'Pictures and recordings have to be uploaded here' using errcode = 'check_violation';
    end if;
    new := jsonb_populate_record(new, jsonb_build_object(name, own_file(given)));
  end loop;
  return new;
end $$;

-- Pages store the whole address of an uploaded picture, with that of the backend by which they reached it then. What is written
-- in chats has so many rows that pages put today's address in by themselves. Tells which rows stay as they are.
create function point_files_at(_backend text) returns setof text
language plpgsql security definer set search_path = public, pg_temp as $$
declare c record;
begin
  execute format('create or replace function files_address() returns text language sql stable as %L', format('select %L', _backend));
  for c in
    select attrelid::regclass as in_table, quote_ident(attname) as name
    from pg_attribute join pg_class t on t.oid = attrelid
    where relnamespace = 'public'::regnamespace and relkind = 'r' and relname !~ 'messages$'
      and attname ~ '(avatar|image|photo|recording|thumbnail|video)_url$' and not attisdropped
  loop
    return query select change_rows(c.in_table, format('%1$s = own_file(%1$s)', c.name), format('own_file(%1$s) <> %1$s', c.name));
  end loop;
end $$;
