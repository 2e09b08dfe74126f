-- Books of the payment staff. What is not marked otherwise is written by the backend: a payment enters the ledger once it is
-- decided, a refund once it is asked for.

create table provider_subscription_payments (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles (user_id) on delete set null,
  provider_id uuid references providers on delete set null,
  plan text not null,
  amount numeric not null,
  currency text not null default 'USD',
  crypto_type text not null,
  wallet_address text,
  transaction_hash text,
  payment_proof_url text,
  status text not null default 'payment_pending',
  rejection_reason text,
  admin_notes text,
  confirmed_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on provider_subscription_payments (created_at desc);

create policy read on provider_subscription_payments for select to authenticated
  using ((select may('payments', 'view')));
create policy update on provider_subscription_payments for update to authenticated
  using (status in ('payment_pending', 'pending') and (select may('payments', 'edit')))
  with check ((select may('payments', 'edit')));
create trigger a_guard_all before update on provider_subscription_payments for each row execute function guard('', 'not',
  'id', 'provider_id', 'plan', 'amount', 'currency', 'crypto_type', 'wallet_address', 'transaction_hash', 'created_at');

-- Pages write the decision alone. Who renews early begins anew on the day of the confirmation.
create function deliver_provider_subscription() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if num_nonnulls(new.user_id, new.provider_id) < 2 then return null; end if; -- one of the two is gone
  insert into provider_subscriptions (user_id, provider_id, status, tier, started_at, expires_at)
    values (new.user_id, new.provider_id, 'active', 'basic', new.confirmed_at,
      months_after(new.confirmed_at, case new.plan when 'yearly' then 12 when 'quarterly' then 3 else 1 end))
    on conflict (user_id, provider_id) do update
      set status = excluded.status, tier = excluded.tier, started_at = excluded.started_at, expires_at = excluded.expires_at;
  update providers set gross_revenue = coalesce(gross_revenue, 0) + new.amount where id = new.provider_id;
  insert into notifications (user_id, type, title, message, link, about)
    values (new.user_id, 'subscription_activated', 'Subscription Activated!',
      'Your provider subscription is now active. Enjoy premium signals!', '/my-providers', array[tg_table_name]);
  return null;
end $$;
create trigger deliver_provider_subscription after update on provider_subscription_payments for each row
  when (new.status = 'payment_confirmed' and old.status <> 'payment_confirmed')
  execute function deliver_provider_subscription();
create trigger tell_of_rejection after update on provider_subscription_payments for each row
  when (new.status = 'payment_rejected' and old.status <> 'payment_rejected') execute function tell_of_rejection();

create table payment_transactions (
  id uuid primary key default gen_random_uuid(),
  transaction_id text not null,
  user_id uuid references auth.users on delete set null,
  user_name text,
  amount numeric not null,
  currency text default 'USD',
  status text not null default 'pending',
  payment_method text,
  risk_level text,
  risk_reason text,
  retry_count integer default 0,
  failure_reason text,
  created_at timestamptz not null default now(),
  updated_at timestamptz default now()
);
create index on payment_transactions (created_at desc);

-- The platform's health counts what failed.
create policy read on payment_transactions for select to authenticated
  using ((select may_any('payments transactions', 'view')) or status = 'failed' and (select may('settings', 'view')));
create policy update on payment_transactions for update to authenticated
  using ((select may_any('payments transactions', 'edit')));
create trigger a_guard_all before update on payment_transactions for each row
  execute function guard('', 'not', 'id', 'transaction_id', 'amount', 'currency', 'created_at');
create trigger touch_updated_at before update on payment_transactions for each row
  execute function touch_updated_at();

-- The figures of the whole ledger, for whom its rows are open. Hundreds of thousands are no way to send them.
create function ledger_by_status() returns table (status text, payments bigint, amount numeric)
language sql stable as $$
  select t.status, count(*), sum(t.amount) from payment_transactions t group by t.status
$$;
grant execute on function ledger_by_status to authenticated;

create table payment_refunds (
  id uuid primary key default gen_random_uuid(),
  request_id uuid unique references refund_requests on delete set null,
  refund_amount numeric,
  status text not null default 'pending',
  created_at timestamptz not null default now()
);

create policy read on payment_refunds for select to authenticated using ((select may('payments', 'view')));

create table payment_disputes (
  id uuid primary key default gen_random_uuid(),
  amount numeric,
  status text not null default 'open',
  priority text not null default 'medium',
  created_at timestamptz not null default now()
);

create policy read on payment_disputes for select to authenticated using ((select may('payments', 'view')));

create table payment_recovery (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
  amount numeric not null,
  currency text not null default 'USD',
  status text not null default 'pending',
  recovery_method text,
  recovery_attempts integer default 0,
  last_attempt_at timestamptz,
  failure_reason text,
  created_at timestamptz not null default now()
);
create index on payment_recovery (created_at desc);

create policy read on payment_recovery for select to authenticated using ((select may('payments', 'view')));
create policy update on payment_recovery for update to authenticated using ((select may('payments', 'edit')));
create trigger a_guard_all before update on payment_recovery for each row
  execute function guard('', 'not', 'id', 'amount', 'currency', 'created_at');

-- Kept by staff. The hints are a few characters to tell keys apart, never a key.
create table payment_gateways (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  gateway_type text not null,
  status text not null default 'inactive',
  is_default boolean not null default false,
  api_key_hint text,
  credentials_hint text,
  supported_cryptos text[],
  created_at timestamptz not null default now()
);

create policy read on payment_gateways for select to authenticated using ((select may('payments', 'view')));
create policy insert on payment_gateways for insert to authenticated with check ((select may('payments', 'edit')));
create policy update on payment_gateways for update to authenticated using ((select may('payments', 'edit')));

-- Kept by staff. A missing key means the page's default.
create table payment_settings (
  setting_key text primary key,
  setting_value text not null,
  updated_at timestamptz not null default now()
);

create policy read on payment_settings for select to authenticated using ((select may('payments', 'view')));
create policy insert on payment_settings for insert to authenticated with check ((select may('payments', 'edit')));
create policy update on payment_settings for update to authenticated using ((select may('payments', 'edit')));

-- A payment that failed is looked after until its payer has paid something.
create function enter_payment(_payment uuid, _payer uuid, _amount numeric, _currency text, _is_paid boolean, _failure text)
returns void
language sql security definer set search_path = public, pg_temp as $$
  insert into payment_transactions (transaction_id, user_id, user_name, amount, currency, status, payment_method, failure_reason)
    select 'VN-' || upper(left(_payment::text, 8)), _payer, (select full_name from profiles where user_id = _payer), _amount,
      _currency, case when _is_paid then 'completed' else 'failed' end, 'crypto', case when not _is_paid then _failure end;
  update payment_recovery set status = 'recovered'
    where _is_paid and user_id = _payer and status in ('pending', 'retrying');
  insert into payment_recovery (user_id, amount, currency, recovery_method, failure_reason)
    select _payer, _amount, _currency, 'manual_outreach', _failure where not _is_paid;
$$;

create function enter_crypto_payment() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform enter_payment(new.id, new.user_id, coalesce(new.amount_usd, plan_price(new.plan, 'USD'), new.amount), 'USD',
    new.status = 'confirmed', 'The transfer was not found');
  return null;
end $$;
create trigger enter_crypto_payment after update on crypto_payments for each row
  when (old.status = 'pending' and new.status in ('confirmed', 'rejected')) execute function enter_crypto_payment();

create function enter_provider_payment() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform enter_payment(new.id, new.user_id, new.amount, new.currency, new.status = 'payment_confirmed',
    coalesce(new.rejection_reason, 'The transfer was not found'));
  return null;
end $$;
create trigger enter_provider_payment after update on provider_subscription_payments for each row
  when (new.status <> old.status and new.status in ('payment_confirmed', 'payment_rejected'))
  execute function enter_provider_payment();

create function enter_refund() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if new.status in ('pending', 'approved', 'paid') then
    insert into payment_refunds (request_id, refund_amount, status, created_at)
      values (new.id, new.amount_paid, case new.status when 'paid' then 'completed' else 'pending' end, new.created_at)
      on conflict (request_id) do update set status = excluded.status;
  else
    delete from payment_refunds where request_id = new.id;
  end if;
  return null;
end $$;
create trigger enter_refund after insert or update of status on refund_requests for each row execute function enter_refund();
