-- Prices of the instruments in use, one candle a minute.

create table live_prices (
  symbol text not null,
  candle_time timestamptz not null default date_trunc('minute', now()),
  close numeric not null check (close > 0),
  high numeric check (high > 0),
  low numeric check (low > 0),
  received_at timestamptz not null default now(),
  primary key (symbol, candle_time) -- read backwards it finds the newest candle
);
create index on live_prices (received_at);

-- A candle from a clock that is ahead would stay the newest one until the others have caught up.
create policy read on live_prices for select to authenticated using (candle_time <= now());

-- EUR/USD, eur-usd and EURUSD are one instrument, and so are gold, XAU and XAU/USD. `price-symbol.ts` says the same.
create function price_symbol(asset text) returns text language sql immutable as $$
  select regexp_replace(regexp_replace(regexp_replace(regexp_replace(
    upper(regexp_replace(asset, '[/\s-]', '', 'g')),
    '^(GOLD|XAU)(USD)?$', 'XAUUSD'), '^(SILVER|XAG)(USD)?$', 'XAGUSD'),
    '^(PLATINUM|XPT)(USD)?$', 'XPTUSD'), '^(PALLADIUM|XPD)(USD)?$', 'XPDUSD')
$$;
grant execute on function price_symbol to authenticated;

-- The last price of each symbol that was refused.
create table refused_prices (
  symbol text primary key,
  price numeric, -- a price that has halved or doubled and waits for a second one; null where the feed sent none
  is_logged boolean not null default false
);

-- Some sources say 0 where they have no price, or a wrong one for a moment, often the first after a weekend, and either would
-- reach every stop. So a price that has halved or doubled counts once the next one agrees.
create function is_price_taken(p live_prices) returns boolean language plpgsql as $$
declare
  last numeric := (
    select close from live_prices where symbol = p.symbol and candle_time <= p.candle_time order by candle_time desc limit 1);
  leap numeric := (select price from refused_prices where symbol = p.symbol);
begin
  if p.close > 0 and (last is null or p.close between last / 2 and last * 2 or p.close between leap / 2 and leap * 2) then
    delete from refused_prices where symbol = p.symbol and price is not null;
    return true;
  end if;
  insert into refused_prices (symbol, price) values (p.symbol, case when p.close > 0 then p.close end)
    on conflict (symbol) do update set price = excluded.price where refused_prices.price is distinct from excluded.price;
  return false;
end $$;

-- Feeds may spell symbols as people do, and may update a running candle without `received_at`.
create function take_price() returns trigger language plpgsql as $$
begin
  new.symbol := price_symbol(new.symbol);
  new.high := nullif(new.high, 0);
  new.low := nullif(new.low, 0);
  if tg_op = 'INSERT' and not is_price_taken(new) then return null; end if; -- the other prices of the request are stored
  if tg_op = 'UPDATE' and new.received_at = old.received_at then new.received_at := now(); end if;
  new.received_at := least(new.received_at, now()); -- with a time in the future, a silent feed would look alive
  return new;
end $$;
create trigger take_price before insert or update on live_prices for each row execute function take_price();

-- The last price of each, however old.
create function newest_prices(p_symbols text[]) returns table (asset text, price numeric, price_at timestamptz)
language sql stable as $$
  -- Without `offset 0` the symbol would be worked out anew for each price that it is compared with.
  select asked, newest.close, newest.received_at
  from (select asked, price_symbol(asked) as symbol from (select distinct unnest(p_symbols)) a (asked) offset 0) names
  cross join lateral (
    select p.close, p.received_at from live_prices p
    where p.symbol = names.symbol and p.candle_time <= now() order by p.candle_time desc limit 1
  ) newest
$$;

-- Whether a price still says where the market stands: five days bridge a weekend with its holidays. An older one may
-- come from a feed that is gone, or be made up, and counts only for trades that it has filled.
create function counts(received_at timestamptz) returns boolean language sql stable as $$
  select received_at > now() - interval '5 days'
$$;

create function signal_current_prices(p_symbols text[])
returns table (asset text, current_price numeric, captured_at timestamptz)
language sql stable as $$
  select * from newest_prices(p_symbols) where counts(price_at)
$$;

create function last_price(asset text) returns numeric language sql stable as $$
  select current_price from signal_current_prices(array[asset])
$$;

-- Live prices, as pages call them: these alone fill orders and reach levels.
create function trusted_prices(assets text[]) returns table (asset text, price numeric, price_at timestamptz)
language sql stable as $$
  select * from signal_current_prices(assets) where captured_at > now() - interval '90 seconds'
$$;

create function trusted_price(asset text) returns numeric language sql stable as $$
  select price from trusted_prices(array[asset])
$$;

-- Whether there is a source of prices at all.
create function prices_come() returns boolean language sql stable as $$
  select exists (select from live_prices where counts(received_at))
$$;
grant execute on function counts, newest_prices, signal_current_prices, last_price, trusted_prices, trusted_price, prices_come to authenticated;
