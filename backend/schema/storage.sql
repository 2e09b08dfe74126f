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
  is_sealed boolean not null default false, -- encrypted with the setting FILES_KEY
  is_dropped boolean not null default false, -- nobody can open it any more, and the engine deletes it from the disk
  created_at timestamptz not null default now(),
  unique (bucket, path)
);
create index on storage.objects (owner);
create index on storage.objects (id) where is_dropped;

-- The path of a message's picture or recording, by the address in the message: that can be an earlier address of our
-- storage.
create function attached_file(address text) returns text language sql immutable as $$
  select substring(address from '/storage/v1/object/public/chat-attachments/(.+)$')
$$;
grant execute on function attached_file to authenticated; -- called for an index whenever somebody writes a message

-- Drops the file of a message that its owner deletes, unless another message still shows it or an open report is about
-- it.
create function drop_attachment(address text, _owner uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare found_id uuid := ( -- of two messages that are deleted at once, the second sees the first deleted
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

-- Where pages find the storage: `point_files_at` replaces this function at each start.
create function files_address() returns text language sql stable as $$ select 'http://localhost:4401' $$;

-- The present address of a picture or recording that lies in our storage, whatever its address was when it was stored,
-- or with Google, whose accounts bring a portrait along. Null for any other place, which would learn who looks at it,
-- and when.
create function own_file(address text) returns text language sql stable as $$
  select case when address ~ '^https://lh\d\.googleusercontent\.com/\S+$' then address
    else files_address() || substring(address from '/storage/v1/object/public/(?!.*(?:\.|%2[eE]){2})\S+$') end
$$;
grant execute on function files_address, own_file to authenticated;

-- Arguments: the columns in which members store such addresses. One that is stored already isn't checked, so that it
-- keeps nobody from saving the rest.
create function keep_own_files() returns trigger language plpgsql as $$
declare
  name text;
  given text;
begin
  if is_backend() then return new; end if;
  foreach name in array tg_argv loop
    given := nullif(to_jsonb(new) ->> name, '');
    -- the table refuses so long an address
    continue when given is not distinct from to_jsonb(old) ->> name or char_length(given) > 2000;
    if own_file(given) is null and given is not null then
      raise exception 'Pictures and recordings have to be uploaded here' using errcode = 'check_violation';
    end if;
    new := jsonb_populate_record(new, jsonb_build_object(name, own_file(given)));
  end loop;
  return new;
end $$;

-- Pages store the whole address of an uploaded file, and the backend's may have changed since. This puts today's into
-- all rows but those of messages, of which there are too many: there pages do it when they show them. Tells which rows
-- stay as they are.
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
