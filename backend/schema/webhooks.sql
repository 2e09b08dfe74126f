-- Webhooks: where programs of Elite members hear of signals. Who is told stands in alerts.sql.

-- Refuses misspelt filters, which would hold back everything, or nothing.
create function check_filters() returns trigger language plpgsql as $$
declare
  name text;
  wanted jsonb;
begin
  if jsonb_typeof(new.custom_filters) <> 'object' then
    raise exception 'custom_filters must be a JSON object' using errcode = 'check_violation';
  end if;
  for name, wanted in select * from jsonb_each(new.custom_filters) loop
    if name in ('providers', 'assets', 'directions') then
      if jsonb_typeof(wanted) <> 'array' or wanted @? 'strict $[*] ? (@.type() != "string")' then
        raise exception '"%" must be a list of texts, such as ["EUR/USD"]', name using errcode = 'check_violation';
      end if;
    elsif name <> 'min_win_rate' then
      raise exception 'There is no filter "%". Use providers, assets, directions and min_win_rate', name
        using errcode = 'check_violation';
    elsif jsonb_typeof(wanted) <> 'number' or wanted < '0' or wanted > '1' then
      raise exception '"min_win_rate" must be a number from 0 to 1: 0.7 is 70 %%' using errcode = 'check_violation';
    end if;
  end loop;
  return new;
end $$;
create trigger check_filters before insert or update of custom_filters on signal_alert_preferences
  for each row execute function check_filters();

-- Whether a signal meets all criteria; a list without entries is none. Paths find nothing, and don't fail, where older
-- filters hold something else. `price_symbol` makes one of EUR/USD and eurusd, and of "Buy" and "buy".
create function passes_filters(filters jsonb, _signal_id uuid) returns boolean language sql stable as $$
  select not filters @? format('$.min_win_rate ? (@ > %s)', coalesce(p.win_rate, 0) / 100)::jsonpath is true and not exists (
    select from (values ('providers', p.id::text), ('assets', s.asset), ('directions', s.direction)) own (name, value)
    where not (
      select coalesce(bool_or(price_symbol(listed #>> '{}') = price_symbol(value)), true)
      from jsonb_path_query(filters -> name, '$[*]') listed)
  )
  from signals s join providers p on p.id = s.provider_id where s.id = _signal_id
$$;
