-- What holds for every table, whichever file made it.

do $$
declare t regclass;
begin
  for t in select oid from pg_class where relnamespace = 'public'::regnamespace and relkind = 'r' loop
    execute format('alter table %s enable row level security', t);
    execute format('create policy banned_insert on %s as restrictive for insert with check (not (select is_banned(auth.uid())))', t);
    execute format('create policy banned_update on %s as restrictive for update using (true) with check (not (select is_banned(auth.uid())))', t);
    execute format('create policy banned_delete on %s as restrictive for delete using (not (select is_banned(auth.uid())))', t);
    execute format('grant select, insert, update, delete on %s to anon, authenticated, service_role', t);
  end loop;
end $$;

grant select on subscriptions to authenticated, service_role;
grant select on all tables in schema readable to anon, authenticated, service_role;
grant usage on schema feed to service_role;
grant all on all tables in schema feed to service_role;

-- Deletions and embedded rows look tables up by their foreign keys.
do $$
declare k record;
begin
  for k in
    select c.conrelid::regclass as tab, a.attname as col
    from pg_constraint c join pg_attribute a on a.attrelid = c.conrelid and a.attnum = c.conkey[1]
    where c.contype = 'f' and c.connamespace = 'public'::regnamespace
      and not exists (
        select from pg_index i where i.indrelid = c.conrelid and i.indkey[0] = c.conkey[1] and i.indpred is null)
  loop
    execute format('create index on %s (%I)', k.tab, k.col);
  end loop;
end $$;

reset check_function_bodies;
