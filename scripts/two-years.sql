-- Adds the data of a successful service after two years to the sample data, at a tenth of its size. The sample
-- accounts, which look at it, have as much of their own as the busiest accounts would have at full size.

set session_replication_role = replica; -- skips triggers and checks of foreign keys

create temporary table members as
  select n, md5('user ' || n)::uuid as user_id, now() - n * interval '100 minutes' as at from generate_series(1, 10000) n;
insert into auth.users (id, email, email_confirmed_at, created_at)
  select user_id, 'member-' || n || '@vornacle.test', at, at from members;
insert into profiles (user_id, full_name, username, email, subscription_tier, subscription_expiry, is_premium, created_at)
  select user_id, 'Member ' || n, 'member_' || n, 'member-' || n || '@vornacle.test',
    case n % 5 when 0 then 'pro' else 'free' end, case n % 5 when 0 then now() + interval '20 days' end, n % 5 = 0, at
  from members;

insert into providers (id, user_id, name, description, win_rate, performance_score, total_signals, followers_count, created_at)
  select md5('provider ' || n)::uuid, user_id, 'Trader ' || n, repeat('Majors in the London session. ', 5),
    40 + n % 40, n % 100, 300, 60, at
  from members where n <= 300;
insert into user_roles (user_id, role) select user_id, 'provider' from members where n <= 300; -- nobody finds them without it

create temporary table known as
  select split_part(email, '@', 1) as name, u.id as user_id, p.id as provider_id
  from auth.users u left join providers p on p.user_id = u.id where email !~ '^member-';

insert into provider_followers (user_id, provider_id, created_at)
  select user_id, md5('provider ' || (n * step) % 300 + 1)::uuid, at from members, unnest('{1,7}'::int[]) step where n > 300
  union all select t.user_id, provider_id, at from members t, known where n <= 2000 and name = 'provider'
  on conflict do nothing;

create temporary table pairs as
  select symbol, row_number() over (order by symbol) - 1 as n, close
  from (select distinct on (symbol) symbol, close from live_prices order by symbol, candle_time desc) newest limit 35;
insert into live_prices (symbol, candle_time, close, high, low, received_at)
  select symbol, date_trunc('minute', at), close, close, close, at
  from pairs, generate_series(now() - interval '57000 minutes', now() - interval '1 hour', '1 minute') at
  on conflict do nothing;

-- One signal in fifty is still running. Every twentieth belongs to the provider among the sample accounts.
insert into signals (id, provider_id, asset, asset_type, direction, order_type, entry_price, fill_price, stop_loss, take_profit_1,
    status, activated_at, closed_at, result, exit_price, exit_reason, pnl_percentage, rr_ratio, rr_progress, created_at)
  select md5('signal ' || s.n)::uuid,
    case when s.n % 20 = 1 then (select provider_id from known where name = 'provider') else md5('provider ' || s.n % 300 + 1)::uuid end,
    symbol, 'forex', 'buy', 'market', close, close, close * 0.9, close * 1.2,
    case when is_open then 'active' else 'closed' end, at, case when not is_open then at + interval '3 hours' end,
    case when not is_open then case when s.n % 5 < 3 then 'win' else 'loss' end end,
    case when not is_open then close * case when s.n % 5 < 3 then 1.2 else 0.9 end end,
    case when not is_open then case when s.n % 5 < 3 then 'tp_hit' else 'sl_hit' end end,
    case when not is_open then case when s.n % 5 < 3 then 20 else -10 end end, 2, 0, at
  from generate_series(1, 100000) s (n) join pairs p on p.n = s.n % 35,
    lateral (select s.n <= 2000 as is_open, now() - s.n * interval '10 minutes' as at) o;

insert into signal_alerts (user_id, signal_id, alert_type, message, is_read, created_at)
  select user_id, md5('signal ' || m * 900 + n % 900)::uuid, 'signal_new', 'Trader 1: New signal EUR/USD BUY', m > 5,
    now() - m * interval '9 days'
  from members, generate_series(1, 50) m
  union all
  select user_id, md5('signal ' || m)::uuid, 'signal_new', 'Trader 1: New signal EUR/USD BUY', m > 50, now() - m * interval '10 minutes'
  from known, generate_series(1, 3000) m;

insert into trade_journal (user_id, signal_id, provider_id, asset, direction, status, entry_price, exit_price, pnl, pnl_percentage,
    entry_date, exit_date, created_at)
  select user_id, md5('signal ' || m * 7 + 3000)::uuid, md5('provider 1')::uuid, 'EUR/USD', 'long', 'closed', 1.1, 1.2, 9, 9,
    now() - m * interval '6 hours', now() - m * interval '5 hours', now() - m * interval '5 hours'
  from known, generate_series(1, 2000) m where name in ('follower', 'trader', 'pro', 'elite');

insert into direct_messages (sender_id, recipient_id, content, read_at, is_read, created_at)
  select case m % 2 when 0 then t.user_id else k.user_id end, case m % 2 when 0 then k.user_id else t.user_id end, 'How are you?',
    case when m > 2 then now() end, m > 2, now() - (n * 50 + m) * interval '1 minute'
  from members t, known k, generate_series(1, 50) m where n <= 338 and k.name in ('provider', 'follower');

insert into payment_transactions (transaction_id, user_id, user_name, amount, status, payment_method, purpose, created_at)
  select 'T' || n || '-' || m, user_id, 'Member ' || n, 29, case n % 20 when 0 then 'failed' else 'completed' end, 'USDT', 'pro',
    now() - (m * 300 + n % 300) * interval '1 day'
  from members, generate_series(0, 1) m;
insert into crypto_payments (user_id, plan, amount, amount_usd, crypto_type, status, confirmed_at, paid_until, created_at)
  select user_id, 'pro', 29, 29, 'USDT', 'confirmed', paid, paid + interval '30 days', paid
  from members, generate_series(0, 1) m, lateral (select now() - (m * 300 + n % 300) * interval '1 day' as paid) w;

insert into email_queue (recipient, template, payload, idempotency_key, status, created_at, sent_at)
  select 'member-' || n || '@vornacle.test', 'alerts', jsonb_build_object('subject', 'News', 'html', repeat(md5(n::text), 60)),
    'alerts-' || n || '-' || m, 'sent', sent, sent
  from members, generate_series(1, 20) m, lateral (select now() - (m * 30 + n % 30) * interval '1 day' as sent) w;

insert into system_analytics (metric_type, metric_name, user_id, created_at)
  select 'user_activity', 'user_signed_in', user_id, now() - (m * 7 + n % 7) * interval '1 day'
  from members, generate_series(0, 50) m;

insert into notifications (user_id, type, title, message, created_at)
  select user_id, 'info', 'Hello', 'Somebody follows you', now() - m * interval '1 hour' from known, generate_series(1, 2000) m;

reset session_replication_role;
