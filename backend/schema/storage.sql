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
  created_at timestamptz not null default now(),
  unique (bucket, path)
);
create index on storage.objects (owner);

grant usage on schema storage to service_role;
grant all on all tables in schema storage to service_role;
