-- Faults that would show only when somebody uses a function or a trigger are errors here, once all tables are made.

-- Checks the bodies of all functions. In PL/pgSQL that is the grammar alone: its names are looked up when they are
-- used.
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

-- `alert_kinds` may name only switches that there are. A misspelt `switch` would be on for everybody, and a misspelt
-- type of notice off.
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

-- Guards may name only columns that there are: after a renaming everybody could change the column, or nobody.
-- `a_guard_matter` is left out, since it names the columns of several tables.
do $$
declare wrong text;
begin
  select string_agg(format('%s.%s', tgrelid::regclass, name), ', ') into wrong
  from pg_trigger, unnest((string_to_array(encode(tgargs, 'escape'), '\000'))[3:]) name
  where tgfoid = 'guard'::regproc and tgname <> 'a_guard_matter' and name <> ''
    and not exists (select from pg_attribute where attrelid = tgrelid and attname = name);
  if wrong is not null then raise exception 'guards name columns that there are not: %', wrong; end if;
end $$;

-- Guards may name only modules that there are: this fails for any other, whose editors nobody could be.
select string_to_array(split_part(encode(tgargs, 'escape'), '\000', 1), ' ')::staff_module[] from pg_trigger
  where tgfoid = 'guard'::regproc;

-- Row rules hold for every table that people reach. Updates and deletes look for their row by the `read` rule, and so does
-- an insert that gives its row back.
do $$
declare
  t record;
begin
  for t in select oid::regclass as name, relrowsecurity as has_rules from pg_class
    where relnamespace = 'public'::regnamespace and relkind = 'r'
  loop
    if not t.has_rules then
      raise exception 'no row rule holds for %: its file has to stand before finish.sql in load.ts', t.name;
    elsif exists (select from pg_policy where polrelid = t.name and polpermissive and polname <> 'backend')
      and not exists (select from pg_policy where polrelid = t.name and polpermissive and polname <> 'backend' and polcmd in ('r', '*'))
    then
      raise exception '% has rules for writing, but none for select: nobody would find a row in it', t.name;
    end if;
  end loop;
end $$;
