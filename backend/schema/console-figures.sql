-- Figures of the console. They are added up here because pages would have to load hundreds of thousands of rows. The
-- functions have the caller's rights, so everybody gets the figures of the rows that they may read.

-- Dollars a month, at today's prices, from each plan and from subscriptions to providers. `_by_end` counts members
-- whose plan has an end that is still to come, instead of all premium members. `before` leaves out accounts and
-- subscriptions that are younger than `_days` days.
create function recurring_revenue(_days integer default 30, _by_end boolean default false)
returns table (source text, payers bigint, amount numeric, before numeric)
language sql stable as $$
  select source, count(*), sum(price), coalesce(sum(price) filter (where since < now() - _days * interval '1 day'), 0)
  from (
    select coalesce(subscription_tier, 'free'), coalesce(usd, 0), created_at
    from readable.profiles left join plan_prices() on tier = subscription_tier
    where case when _by_end then subscription_tier <> 'free' and subscription_expiry > now() else is_premium end
    union all
    select 'providers', coalesce(subscription_price, 0), s.created_at
    from provider_subscriptions s join readable.providers p on p.id = provider_id
    where status = 'active' and (expires_at is null or expires_at > now())
  ) paid (source, price, since)
  group by source order by min(price)
$$;
grant execute on function recurring_revenue to authenticated;

-- Servers may lack a browser's name for its zone, such as "Asia/Calcutta". Then its present offset counts, in minutes west of UTC.
create function known_zone(_zone text, _offset integer) returns text language plpgsql stable as $$
begin
  perform now() at time zone _zone;
  return _zone;
exception when invalid_parameter_value then
  return '<local>' || make_interval(mins => _offset);
end $$;
grant execute on function known_zone to authenticated;

-- Counts and adds up the rows of `_tables` by status, and by `part` or, with `_by`, by "day" or "month" in that time
-- zone. `_statuses`, `_method` and `_named` choose among payments of the ledger.
create function sum_money(_tables text[], _since timestamptz default '-infinity', _until timestamptz default 'infinity',
  _by text default null, _zone text default 'UTC', _offset integer default 0, _statuses text[] default null,
  _method text default null, _named text default null)
returns table (of_table text, status text, part text, since timestamptz, entries bigint, amount numeric)
language sql stable as $$
  select of_table, status, case when _by is null then part end, date_trunc(_by, created_at, (select known_zone(_zone, _offset))), count(*),
    coalesce(sum(amount), 0)
  from (
    select 'payment_transactions', status, payment_method, created_at, amount, concat_ws(e'\n', transaction_id, user_name)
      from payment_transactions
    union all
    select 'payment_refunds', status, null, created_at, refund_amount, null from payment_refunds
    union all
    select 'payment_disputes', status, priority, created_at, amount, null from payment_disputes
    union all
    select 'payment_recovery', status, null, created_at, amount, null from payment_recovery
    union all
    select 'refund_requests', status, null, created_at, amount_paid, null from readable.refund_requests
    union all
    select 'fraud_alerts', status, case when risk_score >= 70 then 'high' end, created_at, null, null from fraud_alerts
    union all
    select 'crypto_payments', status, case when plan like 'stream\_tip\_%' then 'tip' end, created_at, amount_usd, null
      from crypto_payments
    union all
    select 'provider_subscription_payments', status, null, created_at, amount, null from provider_subscription_payments
  ) entries (of_table, status, part, created_at, amount, names)
  where of_table = any (_tables) and created_at between _since and _until
    and (_statuses is null or status = any (_statuses)) and (_method is null or part = _method)
    and (_named is null or names ilike _named)
  group by 1, 2, 3, 4
$$;
grant execute on function sum_money to authenticated;

-- For each month, how many of today's premium members came in it, and how many plans of others ended in it.
create function members_by_month(_zone text, _offset integer default 0) returns table (since timestamptz, joined bigint, ended bigint)
language sql stable as $$
  select date_trunc('month', time, (select known_zone(_zone, _offset))), count(*) filter (where is_premium),
    count(*) filter (where not is_premium)
  from readable.profiles cross join lateral (select case when is_premium then created_at else subscription_expiry end) at (time)
  where time is not null
  group by 1 order by 1
$$;
grant execute on function members_by_month to authenticated;

-- The platform's people, those who are new since then, and when they were last here: within a day, within a week, or two weeks
-- to three months ago.
create function growth_figures(_since timestamptz)
returns table (users bigint, new_users bigint, daily bigint, weekly bigint, churned bigint, onboarded bigint, leads bigint,
  referrals bigint, completed_referrals bigint)
language sql stable as $$
  select *,
    (select count(*) from user_preferences where onboarding_completed),
    (select count(*) from email_subscribers where subscribed_at >= _since),
    (select count(*) from referrals),
    (select count(*) from referrals where status = 'completed' or converted_at is not null)
  from (
    select count(*), count(*) filter (where created_at >= _since),
      count(*) filter (where last_visit_at >= now() - interval '1 day'),
      count(*) filter (where last_visit_at >= now() - interval '7 days'),
      count(*) filter (where last_visit_at < now() - interval '14 days' and last_visit_at > now() - interval '90 days')
    from readable.profiles) people
$$;
grant execute on function growth_figures to authenticated;

-- Adds up the numbers that providers have: to count a million signals would take half a second.
create function count_signals() returns bigint language sql stable as $$
  select coalesce(sum(total_signals), 0)::bigint from readable.providers
$$;
grant execute on function count_signals to authenticated;

-- People whose name fits the pattern or, with `_by_role`, one of whose roles does, with all their roles and the ban in
-- force.
create function people_with_roles(_pattern text, _by_role boolean, _from integer, _most integer)
returns table (id uuid, user_id uuid, full_name text, avatar_url text, roles text[], ban jsonb, total bigint)
language sql stable as $$
  select id, user_id, full_name, avatar_url,
    array(select role from user_roles r where r.user_id = found.user_id order by role),
    (select jsonb_build_object('reason', reason, 'ban_type', ban_type, 'expires_at', expires_at) from user_bans b
      where b.user_id = found.user_id and holds_ban(is_active, ban_type, expires_at) order by created_at desc limit 1),
    total
  from (
    select id, user_id, full_name, avatar_url, count(*) over () as total from readable.profiles p
    where full_name ilike _pattern
      or _by_role and exists (select from user_roles r where r.user_id = p.user_id and role ilike _pattern)
    order by full_name, id offset _from limit _most) found
  order by full_name, id
$$;
grant execute on function people_with_roles to authenticated;
