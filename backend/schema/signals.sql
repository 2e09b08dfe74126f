-- Trade ideas. What their provider may do with them stands in signal-moves.sql, what follows from it in signal-effects.sql.

create table signals (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  asset text not null check (char_length(asset) between 1 and 20),
  asset_type text check (asset_type in ('forex', 'crypto', 'stocks', 'commodities', 'indices')),
  direction text not null check (direction in ('buy', 'sell')),
  order_type text not null check (order_type in
    ('market', 'buy_limit', 'sell_limit', 'buy_stop', 'sell_stop', 'buy_stop_limit', 'sell_stop_limit')),
  entry_price numeric not null check (entry_price > 0),
  stop_loss numeric check (stop_loss > 0),
  take_profit_1 numeric check (take_profit_1 > 0),
  take_profit_2 numeric check (take_profit_2 > 0),
  take_profit_3 numeric check (take_profit_3 > 0),
  stop_price numeric check (stop_price > 0),
  stop_reached_at timestamptz, -- from then on a stop-limit order waits for its entry alone
  risk_level text not null default 'medium' check (risk_level in ('low', 'medium', 'high')),
  risk_percentage numeric not null default 1 check (risk_percentage between 0.1 and 100),
  timeframe text check (timeframe in ('1m', '5m', '15m', '1h', '4h', '1d', '1w')),
  analysis text check (char_length(analysis) <= 1000),
  is_premium boolean not null default false,
  signal_groups uuid[],
  status text not null default 'pending' check (status in ('pending', 'active', 'closed', 'cancelled')),
  activated_at timestamptz,
  activation_price numeric,
  fill_price numeric, -- what followers got in at, where it is known: from then on it is the signal's entry
  unfilled_since timestamptz, -- when its levels were set; null once a later price has filled it
  fills_at_market boolean, -- the price of that moment would have filled it: the next one does so at once, if it still can
  closed_at timestamptz,
  result text check (result in ('win', 'loss', 'break_even')),
  -- no price confirms the result, though prices come for others: it counts in no record
  is_unproven boolean not null default false,
  manual_status text check (manual_status in ('break_even', 'expired')),
  exit_price numeric,
  exit_reason text,
  pnl_percentage numeric,
  rr_ratio numeric,
  rr_progress numeric,
  data_source text,
  closed_data_source text,
  created_at timestamptz not null default now()
);
create index on signals (created_at desc);
create index on signals (provider_id, created_at desc);
create index on signals (status, created_at desc);
create index on signals (closed_at desc) where status = 'closed';

-- What a signal's result, ratio and progress count from. Pages ask `signalEntry`, which says the same.
create function entry_of(s signals) returns numeric language sql immutable as $$
  select coalesce(s.fill_price, s.entry_price)
$$;

-- Whether a signal counts in its provider's record: its trade ran and has ended, with a result that a price confirms or
-- that nobody could confirm.
create function is_on_record(status text, result text, activated_at timestamptz, is_unproven boolean) returns boolean
language sql immutable as $$
  select status = 'closed' and result is not null and activated_at is not null and not is_unproven
$$;

-- What the target pays for each unit risked; null where nothing is risked.
create function reward_to_risk(entry numeric, stop numeric, target numeric) returns numeric language sql immutable as $$
  select abs(target - entry) / nullif(abs(entry - stop), 0)
$$;

-- Signed percent of what was paid, as the engine counts it.
create function profit_from(paid numeric, direction text, price numeric) returns numeric language sql immutable as $$
  select round(case direction when 'buy' then 100 else -100 end * (price - paid) / paid, 4)
$$;

-- What rounds to 0.0 % has neither won nor lost. Pages ask `resultAt`, which says the same.
create function result_of(profit numeric) returns text language sql immutable as $$
  select case sign(round(profit, 1)) when 1 then 'win' when -1 then 'loss' else 'break_even' end
$$;

-- How a signal ends at this price. A stop that was reached is a loss, however little it cost.
create function result_at(s signals, price numeric) returns text language sql immutable as $$
  select case when (price - s.stop_loss) * case s.direction when 'buy' then 1 else -1 end <= 0 then 'loss'
    else result_of(profit_from(entry_of(s), s.direction, price)) end
$$;
grant execute on function entry_of, is_on_record, reward_to_risk, profit_from, result_of, result_at to authenticated;

-- Whoever has tracked or saved a signal sees how it ends, whatever has become of its provider.
create function keeps_signal(_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from copied_signals where signal_id = _id and user_id = auth.uid())
    or exists (select from bookmarks where signal_id = _id and user_id = auth.uid())
$$;
grant execute on function keeps_signal to anon, authenticated;

-- Everybody sees that there is a premium signal and how it ends; its levels are what subscribers pay for. The exit
-- price is one of them, and from its progress and the market's price the others could be worked out.
create policy read on signals for select using (
  provider_id <> all ((select unlisted_providers())::uuid[]) or provider_id = (select my_provider()) or keeps_signal(id));
select hide('signals', '{entry_price, stop_loss, take_profit_1, take_profit_2, take_profit_3, stop_price, stop_reached_at, fills_at_market,
    analysis, activation_price, fill_price, exit_price, rr_progress}',
  unless => 'not is_premium or provider_id = (select my_provider())
    or provider_id = any ((select subscribed_providers())::uuid[]) or (select is_administrator())');
create policy insert on signals for insert to authenticated with check (provider_id = (select my_provider()));
create policy update on signals for update to authenticated using (provider_id = (select my_provider()));
create policy delete on signals for delete to authenticated using (provider_id = (select my_provider()));

-- How the caller's signals stand.
create function count_my_signals() returns table (total bigint, active bigint, wins bigint, losses bigint)
language sql stable as $$
  select count(*), count(*) filter (where status = 'active'), count(*) filter (where result = 'win'),
    count(*) filter (where result = 'loss')
  from signals where provider_id = (select my_provider())
$$;
grant execute on function count_my_signals to authenticated;

create table signal_status_log (
  id uuid primary key default gen_random_uuid(),
  signal_id uuid not null references signals on delete cascade,
  changed_by uuid references auth.users on delete set null,
  old_status text not null,
  new_status text not null,
  old_manual_status text,
  new_manual_status text,
  reason text,
  created_at timestamptz not null default now()
);

create policy read on signal_status_log for select to authenticated using (
  exists (select from signals s where s.id = signal_id and s.provider_id = (select my_provider())) or (select is_console())
);
create policy insert on signal_status_log for insert to authenticated with check (
  changed_by = (select auth.uid())
  and exists (select from signals s where s.id = signal_id and s.provider_id = (select my_provider()))
);

create table bookmarks (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  signal_id uuid references signals on delete cascade,
  provider_id uuid references providers on delete cascade,
  created_at timestamptz not null default now(),
  unique (user_id, signal_id)
);
create index on bookmarks (created_at);

create policy read on bookmarks for select to authenticated using (user_id = (select auth.uid()));
create policy insert on bookmarks for insert to authenticated with check (user_id = (select auth.uid()));
create policy delete on bookmarks for delete to authenticated using (user_id = (select auth.uid()));

create table signal_engagement_audit (
  signal_id uuid primary key references signals on delete cascade,
  engagement_velocity_score numeric,
  anomaly_flag boolean not null default false
);

create policy read on signal_engagement_audit for select to authenticated using (true);

-- Counts the people who have saved or copied a signal within a day, without its provider. The more there are, the
-- longer feeds show it.
create function weigh_interest() returns void language sql as $$
  with chosen as (
    select signal_id, user_id from bookmarks where created_at between now() - interval '1 day' and now()
    union
    select signal_id, user_id from copied_signals where copied_at between now() - interval '1 day' and now()
  ), held as materialized (
    -- leaves out signals that are just being deleted
    select id, provider_id from signals where id in (select signal_id from chosen) order by id for key share
  ), counted as (
    select s.id, count(*) as people from held s join chosen c on c.signal_id = s.id join providers p on p.id = s.provider_id
    where c.user_id is distinct from p.user_id group by 1
  ), forgotten as (
    delete from signal_engagement_audit where signal_id not in (select id from counted)
  )
  insert into signal_engagement_audit (signal_id, engagement_velocity_score) select id, people from counted
    on conflict (signal_id) do update set engagement_velocity_score = excluded.engagement_velocity_score
    where signal_engagement_audit.engagement_velocity_score is distinct from excluded.engagement_velocity_score
$$;
