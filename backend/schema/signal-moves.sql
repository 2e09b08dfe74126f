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
grant execute on function require_order_of_levels to authenticated;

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
  -- the backend's clock and prices count, whatever the provider's device says
  new.created_at := now();
  new.activated_at := case new.status when 'active' then now() end;
  new.activation_price := case new.status when 'active' then new.entry_price end;
  new.fill_price := case new.status when 'active' then (select current_price from signal_current_prices(array[new.asset])) end;
  if new.fill_price <= least(new.stop_loss, new.take_profit_1) or new.fill_price >= greatest(new.stop_loss, new.take_profit_1) then
    raise exception '% was last at %: a market order needs that price between its stop loss and first target',
      new.asset, trim_scale(new.fill_price);
  end if;
  return new;
end $$;
create trigger check_new_signal before insert on signals for each row execute function check_new_signal();

-- A provider closes at the market, and the market says how it ended. Where it is silent, the provider's word holds alone.
create function end_by_hand(s signals) returns signals language plpgsql as $$
declare word text;
begin
  s.exit_price := null;
  s.pnl_percentage := null;
  if s.activated_at is null then
    if s.result <> 'break_even' then
      raise exception 'This signal was never triggered, so it has neither won nor lost';
    end if;
    return s;
  end if;
  s.exit_price := trusted_price(s.asset);
  s.pnl_percentage := profit_from(entry_of(s), s.direction, s.exit_price);
  word := case sign(round(s.pnl_percentage, 1)) when 1 then 'win' when -1 then 'loss' when 0 then 'break_even' end;
  if s.result <> word then
    raise exception '% is at %: this signal closes as "%" (%)', s.asset, trim_scale(s.exit_price),
      case word when 'break_even' then 'Breakeven' else initcap(word) end, to_char(s.pnl_percentage, 'FMSG999999990.00"%"');
  end if;
  return s;
end $$;
grant execute on function end_by_hand to authenticated;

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
  elsif old.activated_at is not null and new.status <> 'closed' then
    raise exception 'This signal has been triggered: it can only be closed';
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
    elsif old.activated_at is not null then
      raise exception 'This signal has been triggered: it can only be closed';
    end if;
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
