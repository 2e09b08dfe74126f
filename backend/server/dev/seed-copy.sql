-- A second set of all tables as the sample data left them. Triggers note which tables changed since, so that
-- a reset refills those alone.
create schema seed;

create table seed.copies (
  original regclass primary key,
  copy regclass not null,
  columns text not null, -- all but the generated ones
  is_changed boolean not null default false
);

create function seed.note_change() returns trigger
language plpgsql security definer set search_path = seed, pg_temp as $$
begin
  update copies set is_changed = true where original = tg_relid and not is_changed;
  return null;
end $$;

do $$
declare t record;
begin
  for t in
    select c.oid::regclass as original, format('seed.%I', n.nspname || '.' || c.relname) as copy,
      (select string_agg(quote_ident(attname), ', ') from pg_attribute
       where attrelid = c.oid and attnum > 0 and not attisdropped and attgenerated = '') as columns
    from pg_class c join pg_namespace n on n.oid = c.relnamespace
    where c.relkind = 'r' and n.nspname in ('public', 'auth', 'storage')
  loop
    execute format('create table %s as select %s from %s', t.copy, t.columns, t.original);
    insert into seed.copies values (t.original, t.copy::regclass, t.columns);
    execute format(
      'create trigger note_change_since_seed after insert or update or delete on %s execute function seed.note_change()',
      t.original);
  end loop;
end $$;

create function seed.restore() returns void language plpgsql as $$
declare t seed.copies;
begin
  perform set_config('session_replication_role', 'replica', true); -- no foreign keys and no triggers
  for t in select * from seed.copies where is_changed loop
    execute format('delete from %s', t.original);
    execute format('insert into %s (%s) overriding system value select %2$s from %s', t.original, t.columns, t.copy);
  end loop;
  update seed.copies set is_changed = false where is_changed;
end $$;

create table seed.age as select now() as made_at;

-- Moves the sample data on by whole days, so that it looks no older after a week than on the first day. What people
-- added since stays where it is, and so do prices, which the engine makes anew.
create function seed.catch_up() returns void language plpgsql as $$
declare
  late interval := (select make_interval(days => floor(extract(epoch from now() - made_at) / 86400)::int) from seed.age);
  t record;
begin
  if late < interval '1 day' then return; end if;
  perform set_config('session_replication_role', 'replica', true);
  for t in
    select c.original, c.copy,
      string_agg(format('%1$I = o.%1$I + $1', attname), ', ') filter (where is_time and not is_key) as moved,
      string_agg(format('o.%1$I = s.%1$I', attname), ' and ') filter (where is_key) as same
    from seed.copies c
    join pg_index i on i.indrelid = c.original and i.indisprimary
    cross join lateral (
      select attname, attnum = any (i.indkey::int2[]) as is_key, atttypid in ('timestamptz'::regtype, 'date'::regtype) as is_time
      from pg_attribute
      where attrelid = c.original and attnum > 0 and not attisdropped and attgenerated = '') columns
    group by c.original, c.copy
    having bool_or(is_time) and not bool_or(is_time and is_key)
  loop
    execute format('update %s o set %s from %s s where %s', t.original, t.moved, t.copy, t.same) using late;
    execute format('update %s o set %s', t.copy, t.moved) using late;
  end loop;
  update seed.age set made_at = made_at + late;
end $$;
