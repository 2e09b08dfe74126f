-- What would go wrong only when somebody needs it is an error here, where all tables are there.

-- Names in SQL functions. In PL/pgSQL it is the grammar alone: its names are looked up when they are used.
do $$
declare
  f record;
  wrong text[] := '{}';
begin
  for f in
    select p.oid, lanvalidator::regproc as validator from pg_proc p join pg_language l on l.oid = prolang
    where pronamespace in (select oid from pg_namespace where nspname in ('auth', 'public', 'storage', 'feed', 'readable'))
  loop
    begin
      execute format('select %s(%s)', f.validator, f.oid);
    exception when others then
      wrong := wrong || format('%s: %s', f.oid::regproc, sqlerrm);
    end;
  end loop;
  if wrong <> '{}' then raise exception E'these functions can''t run:\n  %', array_to_string(wrong, E'\n  '); end if;
end $$;

-- A switch that nobody has would be on for everybody, and a type of notice off.
do $$
declare wrong text;
begin
  select string_agg(distinct name, ', ') into wrong
  from (select first_switches('signal_alert_preferences') || first_switches('notification_preferences')) everybodys (switches),
    alert_kinds(), lateral (
      select switch union all select type || '_' || way from unnest(types) type, unnest('{in_app,email}'::text[]) way
    ) used (name)
  where not switches ? name;
  if wrong is not null then raise exception 'alert_kinds() names switches that there are not: %', wrong; end if;
end $$;

-- A guard that names a column by an earlier name lets everybody change it, or nobody. One of them is the same for many tables.
do $$
declare wrong text;
begin
  select string_agg(format('%s.%s', tgrelid::regclass, name), ', ') into wrong
  from pg_trigger, unnest((string_to_array(encode(tgargs, 'escape'), '\000'))[3:]) name
  where tgfoid = 'guard'::regproc and tgname <> 'a_guard_matter' and name <> ''
    and not exists (select from pg_attribute where attrelid = tgrelid and attname = name);
  if wrong is not null then raise exception 'guards name columns that there are not: %', wrong; end if;
end $$;

-- Nor would anybody pass a guard for the editors of a module that there isn't.
select string_to_array(split_part(encode(tgargs, 'escape'), '\000', 1), ' ')::staff_module[] from pg_trigger
  where tgfoid = 'guard'::regproc;
