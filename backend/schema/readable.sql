-- What callers read of a table that hides columns: a view of its name, made of its `read` rule and of what `hide` was told.
-- On the table itself they then find only what they may write.

create schema readable;
grant usage on schema readable to anon, authenticated, service_role;

do $$
declare
  t regclass;
  found text; -- whether the reader finds a row
  for_all boolean; -- whether the rule is for visitors, too: the rows that it leaves out are then no secret
  whole text; -- whether they see all of it
  columns text;
  others text; -- the columns as everybody else sees them
  both_ways text;
  written text;
  in_order boolean;
begin
  for t, whole, in_order in
    select distinct h.in_table, format('((select is_backend()) or %s)', h.unless), h.in_order from hidden h
  loop
    if array(select polname from pg_policy where polrelid = t and polcmd in ('r', '*')) <> '{read}'
      or (select count(distinct unless) from hidden where in_table = t) > 1
    then
      raise exception '% hides columns: one rule, called read, says who finds its rows, and one condition who sees all of them', t;
    end if;

    select string_agg(quote_ident(attname), ', ' order by attnum),
        string_agg(coalesce(instead, quote_ident(attname)), ', ' order by attnum),
        string_agg(format(case when instead is null then '%I' else 'case when whole then %I else %s end as %1$I' end,
          attname, instead), ', ' order by attnum)
      into columns, others, both_ways
      from pg_attribute left join hidden on in_table = attrelid and name = attname
      where attrelid = t and attnum > 0;
    if in_order then -- the table's own rules apply, and leave its indexes usable
      execute format('create view readable.%s with (security_invoker = true) as '
        'select %s from public.%s, lateral (select %s as whole) w', t, both_ways, t, whole);
      continue;
    end if;
    select polroles = '{0}', case when rule = 'true' then rule else format(
        '((select is_backend()) or (select %L or current_user = any (%L)) and %s)', polroles = '{0}', polroles::regrole[], rule) end
      into for_all, found from pg_policy, pg_get_expr(polqual, t) rule where polrelid = t and polname = 'read';
    if for_all then -- `offset 0` has `whole` worked out once for a row instead of once for each column
      execute format('create view readable.%s as select %s from public.%s cross join lateral (select %s as whole offset 0) w where %s',
        t, both_ways, t, whole, found);
    else -- two parts: each finds its rows by an index, the first also by that of a hidden column
      execute format('create view readable.%s with (security_barrier = true) as '
        'select %s from public.%s where %s and %s union all select %s from public.%s where %s and %s is not true',
        t, columns, t, found, whole, others, t, found, whole);
    end if;

    select coalesce(string_agg(distinct format('(%s)', rule), ' or '), 'false') into written
      from pg_policy, unnest(array[pg_get_expr(polqual, t), pg_get_expr(polwithcheck, t)]) rule
      where polrelid = t and polname <> 'read' and rule is not null;
    execute format('alter policy read on %s to authenticated using (%s)', t, written);
  end loop;
end $$;

grant select on all tables in schema readable to anon, authenticated, service_role;
