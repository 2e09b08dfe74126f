-- Prices of the instruments in use, one candle a minute.

create table live_prices (
  symbol text not null,
  candle_time timestamptz not null,
  close numeric not null,
  high numeric,
  low numeric,
  received_at timestamptz not null default now(),
  primary key (symbol, candle_time) -- read backwards it finds the newest candle
);

-- A candle of a clock that was ahead would stay the newest one until the others have caught up.
create policy read on live_prices for select to authenticated using (candle_time <= now());

-- EUR/USD, eur-usd and EURUSD are one instrument, and so are gold, XAU and XAU/USD. `price-symbol.ts` says the same.
create function price_symbol(asset text) returns text language sql immutable as $$
  select regexp_replace(regexp_replace(regexp_replace(regexp_replace(
    upper(regexp_replace(asset, '[/\s-]', '', 'g')),
    '^(GOLD|XAU)(USD)?$', 'XAUUSD'), '^(SILVER|XAG)(USD)?$', 'XAGUSD'),
    '^(PLATINUM|XPT)(USD)?$', 'XPTUSD'), '^(PALLADIUM|XPD)(USD)?$', 'XPDUSD')
$$;
grant execute on function price_symbol to authenticated;

create function signal_current_prices(p_symbols text[])
returns table (asset text, current_price numeric, captured_at timestamptz)
language sql stable as $$
  -- Without the offset each price would be compared with a name that is made out anew.
  select asked, newest.close, newest.received_at
  from (select asked, price_symbol(asked) as symbol from (select distinct unnest(p_symbols)) a (asked) offset 0) names
  cross join lateral (
    select p.close, p.received_at from live_prices p
    where p.symbol = names.symbol and p.candle_time <= now() order by p.candle_time desc limit 1
  ) newest
$$;
grant execute on function signal_current_prices to authenticated;

-- Null when the feed has been silent for longer than pages call a price live: nothing is decided by an older one.
create function trusted_price(asset text) returns numeric language sql stable as $$
  select current_price from signal_current_prices(array[asset]) where captured_at > now() - interval '90 seconds'
$$;
grant execute on function trusted_price to authenticated;
