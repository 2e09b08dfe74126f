-- What a provider may do with a signal. A result counts in the provider's record, so none can be made up by writing
-- the engine's columns or by moving levels behind the price.

create function require_order_of_levels(s signals) returns void language plpgsql as $$
declare up integer := case s.direction when 'buy' then 1 else -1 end;
begin
  if up * s.take_profit_1 <= up * s.stop_loss then
    raise exception 'The first target must lie % the stop loss for a %', case up when 1 then 'above' else 'below' end, s.direction;
  elsif up * s.entry_price < up * s.stop_loss or up * s.entry_price > up * s.take_profit_1
      -- the rounded middle of two levels close together may fall on one of them
      or s.order_type <> 'market' and s.entry_price in (s.stop_loss, s.take_profit_1) then
    raise exception 'The entry must lie between the stop loss and the first target';
  elsif s.order_type <> 'market' and least(up * s.take_profit_2, up * s.take_profit_3) <= up * s.entry_price then
    raise exception 'Every target must lie % the entry for a %', case up when 1 then 'above' else 'below' end, s.direction;
  end if;
end $$;

-- Whether a stop-limit order has reached its stop price, and waits for its entry alone. Other orders always do.
create function is_stop_reached(s signals, price numeric) returns boolean language sql immutable as $$
  select s.stop_reached_at is not null or coalesce(case s.order_type
    when 'buy_stop_limit' then price >= s.stop_price
    when 'sell_stop_limit' then price <= s.stop_price end, true)
$$;
-- Whether the market fills a waiting order at this price.
create function fills_at(s signals, price numeric) returns boolean language sql immutable as $$
  select is_stop_reached(s, price) and case
    when s.order_type in ('buy_limit', 'buy_stop_limit', 'sell_stop') then price <= s.entry_price
    when s.order_type in ('sell_limit', 'sell_stop_limit', 'buy_stop') then price >= s.entry_price
    else price is not null end
$$;

-- The price at which followers get in when an order is filled: its entry, or the market's price where that is worse,
-- though never beyond the target. The market's price alone counts for a market order, for one that the market would
-- have filled as it was published, and where the price has jumped over both entry and stop loss: nobody got in between.
create function fill_at(s signals, price numeric) returns numeric language sql immutable as $$
  select case s.direction
    when 'buy' then least(s.take_profit_1,
      case when at_market or price <= s.stop_loss then price else greatest(price, s.entry_price) end)
    else greatest(s.take_profit_1,
      case when at_market or price >= s.stop_loss then price else least(price, s.entry_price) end) end
  from (select s.order_type = 'market' or s.fills_at_market) o (at_market)
$$;

-- Whether the market fills an order as it is published. The price must then lie between the stop loss and the first
-- target: otherwise a buy stop far below the market would have won before anybody could follow.
create function fills_with_room(s signals) returns boolean language plpgsql as $$
declare
  price numeric := last_price(s.asset);
  up integer := case s.direction when 'buy' then 1 else -1 end;
  is_filled boolean := coalesce(fills_at(s, price), true); -- without a price, the next one fills it
begin
  if is_filled and (up * price <= up * s.stop_loss or up * price >= up * s.take_profit_1) then
    raise exception '% was last at %: an order that fills at once needs that price between its stop loss and first target',
      s.asset, trim_scale(price);
  end if;
  return is_filled;
end $$;
grant execute on function require_order_of_levels, is_stop_reached, fills_at, fill_at, fills_with_room to authenticated;

-- What the form tells a provider before a signal is published or changed: why it would be refused, or what it can't do.
create function foresee_signal(p_signal jsonb) returns table (is_refused boolean, says text) language plpgsql stable as $$
declare
  s signals := jsonb_populate_record(null::signals, p_signal);
  price numeric := last_price(s.asset);
  paid numeric := case when fills_at(s, price) then price when s.order_type <> 'market' then s.entry_price end;
begin
  begin
    perform require_order_of_levels(s);
    perform fills_with_room(s);
  exception when raise_exception then
    return query select true, sqlerrm || '.';
    return;
  end;
  if price is null and prices_come() then
    return query select false, format('There is no price of %s. Until one comes, this signal doesn''t count in your record.', s.asset);
  elsif s.order_type = 'market' and price is not null and trusted_price(s.asset) is null then
    return query select false, format('%s has no live price. The next one fills this order.', s.asset);
  end if;
  if profit_from(paid, s.direction, s.take_profit_1) < 0.05 then
    return query select false, 'The first target is less than 0.05 % away: reaching it ends as break-even.';
  end if;
end $$;
grant execute on function foresee_signal to authenticated;

create function check_new_signal() returns trigger language plpgsql as $$
begin
  if is_backend() then return new; end if;
  if num_nulls(new.stop_loss, new.take_profit_1) > 0 then
    raise exception 'A signal needs a stop loss and a first target';
  end if;
  perform require_order_of_levels(new);
  if (new.order_type = 'market') <> (new.status = 'active') or new.status not in ('active', 'pending') then
    raise exception 'A market order starts as active, every other order as pending';
  elsif num_nonnulls(new.closed_at, new.result, new.manual_status, new.exit_price, new.exit_reason, new.pnl_percentage,
      new.rr_ratio, new.rr_progress, new.data_source, new.closed_data_source) > 0 then
    raise exception 'A new signal has no outcome yet' using errcode = '42501';
  end if;
  new.asset := upper(trim(new.asset));
  -- the backend's clock and prices count, whatever the provider's device says
  new.created_at := now();
  new.activated_at := case new.status when 'active' then now() end;
  new.activation_price := case new.status when 'active' then new.entry_price end;
  -- The last price counts until the next one fills the order: somebody who knows the market before the feed does would
  -- otherwise win at once.
  new.fill_price := case new.status when 'active' then last_price(new.asset) end;
  new.unfilled_since := now();
  new.stop_reached_at := null;
  new.fills_at_market := fills_with_room(new);
  new.is_unproven := false;
  return new;
end $$;
create trigger check_new_signal before insert on signals for each row execute function check_new_signal();

-- Closes a signal at this moment, as by hand. The result follows from the last price, also where the market is closed
-- for the night or the weekend, and for a trade that a price has filled also from an old one. Where there never was a
-- price, the result stays open: the provider's word holds, and a waiting order was live if they say so.
create function end_now(s signals) returns signals language plpgsql stable as $$
begin
  s.exit_price := (
    select price from newest_prices(array[s.asset])
    where counts(price_at) or s.activated_at is not null and s.unfilled_since is null);
  s.pnl_percentage := null;
  s.result := null;
  if s.exit_price is null then
    s.activated_at := coalesce(s.activated_at, s.created_at);
    s.is_unproven := prices_come();
    return s;
  elsif s.activated_at is null then
    s.exit_price := null;
  elsif s.unfilled_since is not null then
    s.fill_price := s.exit_price;
  else -- beyond its target the engine would have ended it there
    s.exit_price := case s.direction when 'buy' then least(s.exit_price, s.take_profit_1)
      else greatest(s.exit_price, s.take_profit_1) end;
  end if;
  s.pnl_percentage := profit_from(entry_of(s), s.direction, s.exit_price);
  s.result := result_at(s, s.exit_price);
  return s;
end $$;

create function end_by_hand(s signals) returns signals language plpgsql as $$
declare ended signals := end_now(s);
begin
  if s.result = coalesce(ended.result, s.result) then
    ended.result := s.result;
    return ended;
  elsif ended.activated_at is null then
    raise exception 'This signal was never triggered, so it has neither won nor lost';
  end if;
  raise exception '% is at %: this signal closes as "%" (%)', s.asset, trim_scale(ended.exit_price),
    case ended.result when 'break_even' then 'Breakeven' else initcap(ended.result) end,
    to_char(ended.pnl_percentage, 'FMSG999999990.00"%"');
end $$;

-- What `end_now` would do, for the form in which a provider closes a signal.
create function closing_terms(p_signal uuid)
returns table (is_live boolean, is_unproven boolean, result text, exit_price numeric, pnl_percentage numeric)
language sql stable as $$
  select e.activated_at is not null, e.is_unproven, e.result, e.exit_price, e.pnl_percentage from signals s, end_now(s) e where s.id = p_signal
$$;
grant execute on function end_now, end_by_hand, closing_terms to authenticated;

-- Refuses to change an order that the market has reached but the engine hasn't filled yet: a quick provider would take
-- back what has just begun to lose.
create function require_waiting(s signals) returns void language plpgsql as $$
begin
  if s.activated_at is not null then
    raise exception 'This signal has been triggered: it can only be closed';
  elsif exists (
    select from trusted_prices(array[s.asset]) where price_at > coalesce(s.unfilled_since, '-infinity') and fills_at(s, price)
  ) then
    raise exception 'The market has just reached this order: it goes live within seconds';
  end if;
end $$;
grant execute on function require_waiting to authenticated;

create function check_signal_move() returns trigger language plpgsql as $$
declare
  o jsonb := to_jsonb(old);
  n jsonb := to_jsonb(new);
  changed text[];
  allowed text[];
begin
  if is_backend() then return new; end if;
  if old.status not in ('pending', 'active') then
    raise exception 'This signal is already %', old.status;
  elsif old.activated_at is null or new.status <> 'closed' then
    perform require_waiting(old);
  end if;

  select coalesce(array_agg(key), '{}') into changed from jsonb_each(n) where value is distinct from o -> key;
  allowed := case
    when new.status = old.status then '{entry_price,stop_loss,take_profit_1,take_profit_2,take_profit_3}'
    when new.status = 'cancelled' then '{status,closed_at,manual_status,exit_reason}'
    when new.status = 'closed' and new.manual_status is null then '{status,closed_at,result}'
    when new.status = 'closed' then '{status,closed_at,result,manual_status,exit_reason,exit_price,pnl_percentage}'
    else '{}'
  end;
  if not changed <@ allowed then
    raise exception 'A provider may not change % of a signal this way',
      (select string_agg(c, ', ') from unnest(changed) c where c <> all (allowed)) using errcode = '42501';
  end if;

  if new.status = old.status then
    if new.take_profit_1 is null then raise exception 'A signal needs a first target'; end if;
    perform require_order_of_levels(new);
    if changed <> '{}' then
      new.unfilled_since := now();
      new.fills_at_market := fills_with_room(new);
    end if;
    return new;
  elsif new.status = 'cancelled' and new.manual_status = 'break_even' then
    raise exception 'A cancelled signal has no result';
  elsif new.status = 'closed' and new.result is null then
    raise exception 'A closed signal needs a result';
  elsif new.status = 'closed' and new.manual_status is not null and (new.result, new.manual_status, new.exit_price,
      new.pnl_percentage) is distinct from ('break_even', 'break_even', new.entry_price, 0) then
    raise exception 'A signal closed at break-even ends at its entry, without profit or loss';
  end if;
  if new.status = 'closed' then new := end_by_hand(new); end if;
  new.closed_at := now();
  return new;
end $$;
create trigger check_signal_move before update on signals for each row execute function check_signal_move();

create function check_signal_delete() returns trigger language plpgsql as $$
begin
  if not is_backend() then
    if old.status not in ('pending', 'active') then
      raise exception 'This signal is already % and stays in your record', old.status;
    end if;
    perform require_waiting(old);
  end if;
  return old;
end $$;
create trigger check_signal_delete before delete on signals for each row execute function check_signal_delete();

create function set_rr_ratio() returns trigger language plpgsql as $$
begin
  new.rr_ratio := reward_to_risk(entry_of(new), new.stop_loss, new.take_profit_1);
  return new;
end $$;
create trigger set_rr_ratio before insert or update of entry_price, fill_price, stop_loss, take_profit_1 on signals
  for each row execute function set_rr_ratio();
