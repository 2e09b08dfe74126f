-- The trading journal, the copies that fill it, and the limits a follower trades within.

create table trade_journal (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  signal_id uuid, -- no foreign keys: a trade stays what it was when its provider leaves
  provider_id uuid,
  asset text not null,
  direction text not null,
  status text not null default 'open',
  entry_price numeric not null,
  exit_price numeric,
  stop_loss numeric,
  take_profit numeric,
  position_size numeric not null default 1,
  pnl numeric,
  pnl_percentage numeric,
  -- of trades from signals; the user's own are judged by their profit
  result text check (result in ('win', 'loss', 'break_even')),
  risk_reward_ratio numeric,
  risk_percentage numeric,
  session_tag text,
  execution_status text,
  mistake_category text,
  lessons_learned text,
  strategy text,
  tags text[],
  notes text,
  is_public boolean not null default false,
  entry_date timestamptz not null default now(),
  exit_date timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create unique index on trade_journal (user_id, signal_id) where signal_id is not null;
create index on trade_journal (user_id, entry_date desc);

create policy read on trade_journal for select to authenticated using (user_id = (select auth.uid()));
create policy insert on trade_journal for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on trade_journal for update to authenticated using (user_id = (select auth.uid()));

create function trading_session(at timestamptz) returns text language sql immutable as $$
  select case
    when extract(isodow from at at time zone 'UTC') in (6, 7) then 'off_hours'
    else case
      when h < 8 or h >= 22 then 'asia'
      when h < 9 then 'overlap_asia_london'
      when h < 13 then 'london'
      when h < 17 then 'overlap_london_ny'
      else 'new_york'
    end
  end
  from extract(hour from at at time zone 'UTC') h
$$;
grant execute on function trading_session to authenticated;

create function set_session_tag() returns trigger language plpgsql as $$
begin
  new.session_tag := trading_session(new.entry_date);
  return new;
end $$;
create trigger set_session_tag before insert or update on trade_journal
  for each row when (coalesce(new.session_tag, '') = '') execute function set_session_tag();

-- Providers journal a signal after its end. The trade ran when the signal did, not when it was written down.
create function date_journaled_signal() returns trigger language plpgsql as $$
declare s record;
begin
  select activated_at, created_at, closed_at into s from signals where id = new.signal_id;
  if found then
    new.entry_date := coalesce(s.activated_at, s.created_at);
    new.exit_date := s.closed_at;
  end if;
  return new;
end $$;
-- Its name puts it before the trigger that reads the session from the entry date.
create trigger date_journaled_signal before insert on trade_journal for each row
  when (new.signal_id is not null and new.status = 'closed' and new.exit_date is null)
  execute function date_journaled_signal();

create table copied_signals (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  signal_id uuid not null references signals on delete cascade,
  provider_id uuid references providers on delete cascade,
  position_size numeric(18, 8) default 1 check (position_size between 0 and 1e9), -- the journal multiplies the profit by it
  entry_price numeric, -- the market's price when the user joined a running trade; otherwise the signal's entry counts
  copied_at timestamptz not null default now(),
  is_journaled boolean not null default false,
  unique (user_id, signal_id)
);
create index on copied_signals (user_id, copied_at desc);
create index on copied_signals (copied_at);

create policy read on copied_signals for select to authenticated using (user_id = (select auth.uid()));
-- Providers learn how many track their signals, not who.
create function count_copies_of_mine() returns integer
language sql stable security definer set search_path = public, pg_temp as $$
  select count(*)::integer from copied_signals c join signals s on s.id = c.signal_id where s.provider_id = my_provider()
$$;
grant execute on function count_copies_of_mine to authenticated;
-- Only open signals can be tracked: afterwards everybody would choose the winners.
create function is_open_signal(_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from signals where id = _id and status in ('pending', 'active'))
$$;
grant execute on function is_open_signal to authenticated;
create policy insert on copied_signals for insert to authenticated
  with check (user_id = (select auth.uid()) and not is_journaled and is_open_signal(signal_id));
create policy delete on copied_signals for delete to authenticated using (user_id = (select auth.uid()));

-- Somebody who tracks a running trade gets in at the market's price of that moment, though never beyond a level that is
-- about to end it. Without a subscription to a premium signal it is the market's price alone, or it could give a level
-- away.
create function price_copy() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  select case
      when s.is_premium and s.provider_id <> all (providers_subscribed_by(new.user_id)) then p.current_price
      when s.direction = 'buy' then greatest(least(p.current_price, s.take_profit_1), s.stop_loss)
      else least(greatest(p.current_price, s.take_profit_1), s.stop_loss)
    end into new.entry_price
    from signals s, signal_current_prices(array[s.asset]) p
    where s.id = new.signal_id and s.status = 'active' and s.activated_at is not null
      and s.unfilled_since is null; -- before the trade is filled, the user gets in together with everybody
  return new;
end $$;
create trigger price_copy before insert on copied_signals for each row when (not is_backend()) execute function price_copy();

-- The rule above doesn't see that a signal is just being closed, so this waits for it: a copy comes before the end and
-- is journaled, or is refused.
create function refuse_late_copies() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from signals where id in (select signal_id from added) order by id for share;
  if exists (select from added where not is_open_signal(signal_id)) then
    raise exception 'This signal has ended' using errcode = '42501';
  end if;
  return null;
end $$;
create trigger refuse_late_copies after insert on copied_signals referencing new table as added for each statement
  when (not is_backend()) execute function refuse_late_copies();

create table follower_risk_settings (
  user_id uuid primary key references auth.users on delete cascade,
  max_daily_loss numeric default 5,
  max_total_loss numeric default 30,
  trading_mode text not null default 'demo',
  stop_loss_automation boolean default true,
  take_profit_automation boolean default false,
  default_stop_loss numeric default 2,
  default_take_profit numeric default 4
);

create policy read on follower_risk_settings for select to authenticated using (user_id = (select auth.uid()));
create policy insert on follower_risk_settings for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on follower_risk_settings for update to authenticated using (user_id = (select auth.uid()));
