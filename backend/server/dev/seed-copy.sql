-- A second set of all tables as the sample data left them. Triggers note which tables changed since, so that
-- a reset refills those alone. An update of the tables keeps it: columns that are new come back with their default.
create schema if not exists seed;

create table if not exists seed.copies (
  original regclass primary key,
  copy regclass not null,
  columns text not null, -- those that both have, but for the generated ones
  is_changed boolean not null
);
truncate seed.copies;

create or replace function seed.note_change() returns trigger
language plpgsql security definer set search_path = seed, pg_temp as $$
begin
  update copies set is_changed = true where original = tg_relid and not is_changed;
  return null;
end $$;

do $$
declare t record;
begin
  for t in
    select *, to_regclass(copy) is not null as is_kept
    from (
      select c.oid::regclass as original, format('seed.%I', n.nspname || '.' || c.relname) as copy,
        (select string_agg(quote_ident(attname), ', ') from pg_attribute
         where attrelid = c.oid and attnum > 0 and not attisdropped and attgenerated = '') as columns
      from pg_class c join pg_namespace n on n.oid = c.relnamespace
      where c.relkind = 'r' and n.nspname in ('public', 'auth', 'storage')) tables
  loop
    if t.original::text ~ '_(settings|configs)$' then -- new ones may have come with an update
      execute format('drop table if exists %s', t.copy);
    end if;
    execute format('create table if not exists %s as select %s from %s', t.copy, t.columns, t.original);
    insert into seed.copies
      select t.original, t.copy::regclass, string_agg(quote_ident(attname), ', '), t.is_kept
      from pg_attribute o join pg_attribute c using (attname)
      where o.attrelid = t.original and c.attrelid = t.copy::regclass and o.attnum > 0 and o.attgenerated = '';
    execute format(
      'create trigger note_change_since_seed after insert or update or delete on %s execute function seed.note_change()',
      t.original);
  end loop;
end $$;

create or replace function seed.restore() returns void language plpgsql as $$
declare t seed.copies;
begin
  perform set_config('session_replication_role', 'replica', true); -- no foreign keys and no triggers
  for t in select * from seed.copies where is_changed loop
    execute format('delete from %s', t.original);
    execute format('insert into %s (%s) overriding system value select %2$s from %s', t.original, t.columns, t.copy);
  end loop;
  update seed.copies set is_changed = false where is_changed;
end $$;

create table if not exists seed.age as select now() as made_at;

-- Moves the sample data on by whole days, so that it looks no older after a week than on the first day. What people
-- added since stays where it is, and so do prices, which the engine makes anew. Tells which rows stay as they are.
drop function if exists seed.catch_up();
create function seed.catch_up() returns setof text language plpgsql as $$
declare
  late interval := (select make_interval(days => floor(extract(epoch from now() - made_at) / 86400)::int) from seed.age);
  t record;
begin
  if late < interval '1 day' then return; end if;
  perform set_config('session_replication_role', 'replica', true);
  for t in
    select c.original, c.copy,
      string_agg(format('%1$I = t.%1$I + %2$L::interval', attname, late), ', ') filter (where is_time and not is_key) as moved,
      string_agg(format('t.%1$I = s.%1$I', attname), ' and ') filter (where is_key) as same
    from seed.copies c
    join pg_index i on i.indrelid = c.original and i.indisprimary
    cross join lateral (
      select attname, attnum = any (i.indkey::int2[]) as is_key, atttypid in ('timestamptz'::regtype, 'date'::regtype) as is_time
      from pg_attribute
      where attrelid = c.original and quote_ident(attname) = any (string_to_array(c.columns, ', '))) columns
    group by c.original, c.copy
    having bool_or(is_time) and not bool_or(is_time and is_key)
  loop
    return query select change_rows(t.original, t.moved, format('exists (select from %s s where %s)', t.copy, t.same));
    execute format('update %s t set %s', t.copy, t.moved);
  end loop;
  update seed.age set made_at = made_at + late;
end $$;
