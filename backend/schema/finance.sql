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
  is_waiting boolean generated always as (status in ('payment_pending', 'pending')) stored, -- for staff to decide
  rejection_reason text,
  admin_notes text,
  confirmed_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on provider_subscription_payments (is_waiting desc, created_at desc);
create index on provider_subscription_payments (transaction_hash);

create policy read on provider_subscription_payments for select to authenticated
  using ((select may('payments', 'view')));
create policy update on provider_subscription_payments for update to authenticated
  using (status in ('payment_pending', 'pending') and (select may('payments', 'edit')))
  with check ((select may('payments', 'edit')));
create trigger a_guard_all before update on provider_subscription_payments for each row execute function guard('', 'not',
  'id', 'provider_id', 'plan', 'amount', 'currency', 'crypto_type', 'wallet_address', 'transaction_hash', 'created_at');

-- Whether another payment was made with this transfer, to a provider or to us.
create function is_spent(_hash text, _payment_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from crypto_payments where transaction_hash = _hash and id <> _payment_id and status in ('confirmed', 'refunded')
    union all
    select from provider_subscription_payments
    where transaction_hash = _hash and id <> _payment_id and status in ('payment_confirmed', 'refunded'))
$$;

create trigger decide_in_turn before update of status on provider_subscription_payments
  for each statement execute function decide_in_turn();
create trigger count_transfer_once before update on provider_subscription_payments for each row
  when (new.status = 'payment_confirmed' and old.status <> new.status) execute function count_transfer_once();

-- Opens the subscription once staff have confirmed its payment. A renewal runs from the day of the confirmation, but
-- never shortens what is paid already.
create function deliver_provider_subscription() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if num_nonnulls(new.user_id, new.provider_id) < 2 then return null; end if; -- one of the two accounts was deleted
  insert into provider_subscriptions as held (user_id, provider_id, status, tier, started_at, expires_at)
    values (new.user_id, new.provider_id, 'active', 'basic', new.confirmed_at,
      end_of_term(new.plan, new.confirmed_at))
    on conflict (user_id, provider_id) do update
      set status = excluded.status, tier = excluded.tier, started_at = excluded.started_at,
        expires_at = case when held.status <> 'active' or held.expires_at is not null
          then greatest(held.expires_at, excluded.expires_at) end;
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
  payment_id uuid unique, -- in one of the two tables that staff decide in; empty where the money came another way
  purpose text, -- what it was paid for, as `payment_of` names it
  transaction_id text not null,
  user_id uuid references auth.users on delete set null,
  user_name text,
  amount numeric not null,
  currency text default 'USD',
  status text not null default 'pending',
  is_waiting boolean generated always as (status = 'pending') stored, -- for staff to decide
  payment_method text,
  risk_level text,
  risk_reason text,
  retry_count integer default 0,
  failure_reason text,
  is_settled boolean not null default false, -- it failed, but nothing is owed: another payment covers the same
  created_at timestamptz not null default now(),
  updated_at timestamptz default now()
);
create index on payment_transactions (created_at desc);
create index on payment_transactions (is_waiting desc, created_at desc);

-- Staff who may view settings see failed payments, which the page of the platform's health counts.
create policy read on payment_transactions for select to authenticated
  using ((select may_any('{payments, transactions}', 'view')) or status = 'failed' and (select may('settings', 'view')));
-- Only entries without a payment of ours can be changed here. All others follow their payment.
create policy update on payment_transactions for update to authenticated
  using (payment_id is null and (select may_any('{payments, transactions}', 'edit')));
create trigger a_guard_all before update on payment_transactions for each row
  execute function guard('', 'not', 'id', 'transaction_id', 'amount', 'currency', 'created_at');
create trigger touch_updated_at before update on payment_transactions for each row
  execute function touch_updated_at();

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
  payment_id uuid unique references payment_transactions (payment_id),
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

-- A payment in whichever table staff decide about it; one that came another way stands in the ledger alone.
create function payment_of(_id uuid)
returns table (id uuid, user_id uuid, purpose text, amount numeric, currency text, created_at timestamptz, status text,
  is_given_up boolean, has_transfer boolean, reason text)
language sql stable security definer set search_path = public, pg_temp as $$
  select id, user_id, case when plan_tier(plan) is null then plan else 'membership' end,
    coalesce(amount_usd, in_dollars(plan, amount, crypto_type)), 'USD', created_at,
    case when status = 'confirmed' then 'completed' when status in ('pending', 'refunded') then status else 'failed' end,
    status = 'failed', transaction_hash is not null and not exists (
      select from crypto_payments where transaction_hash = p.transaction_hash and user_id = p.user_id and id <> p.id
        and status not in ('rejected', 'failed')), rejection_reason
  from crypto_payments p where id = _id
  union all
  select id, user_id, concat('provider ', provider_id), amount, currency, created_at,
    case status when 'payment_confirmed' then 'completed' when 'payment_rejected' then 'failed' when 'refunded' then status
      else 'pending' end,
    false, transaction_hash is not null, rejection_reason
  from provider_subscription_payments where id = _id
  union all
  select id, user_id, null, amount, currency, created_at, status, false, false, failure_reason
  from payment_transactions where id = _id and payment_id is null
  union all
  select id, user_id, null, amount, currency, created_at, case status when 'recovered' then 'completed' else 'failed' end,
    false, false, failure_reason
  from payment_recovery where id = _id and payment_id is null
$$;

-- Whether the payer has paid as much for the same thing since this payment was begun, and so owes nothing.
create function is_paid_otherwise(_payment_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from payment_of(_payment_id) p join payment_transactions t using (user_id, purpose)
    where t.status = 'completed' and t.payment_id <> p.id and t.amount >= p.amount and t.created_at >= p.created_at)
$$;

-- Whether a payment was begun in vain: the same was paid otherwise, and no transfer belongs to this one. With a second
-- transfer its payer has sent more money, for which they get something, or which they get back.
create function is_left_over(_payment_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from payment_of(_payment_id) where not has_transfer) and is_paid_otherwise(_payment_id)
$$;

create function note_retry(_recovery_id uuid) returns void
language sql security definer set search_path = public, pg_temp as $$
  update payment_recovery set status = 'retrying', recovery_method = 'auto_retry',
      recovery_attempts = coalesce(recovery_attempts, 0) + 1, last_attempt_at = now()
    where id = _recovery_id
$$;

-- Each payment has one row in the ledger, which says how it stands and since when. One that failed is looked after until as
-- much was paid for the same: nobody is reminded of what they have paid another time.
create function enter_payment() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  p record;
  -- a payment that is entered as decided keeps its own time
  since timestamptz := case tg_op when 'INSERT' then coalesce(new.confirmed_at, new.updated_at) else now() end;
begin
  select * into p from payment_of(new.id);
  if p.is_given_up then -- a newer payment has taken over its transfer
    update payment_transactions set status = p.status, is_settled = true where payment_id = p.id;
    delete from payment_recovery where payment_id = p.id;
    return null;
  elsif p.status = 'refunded' then -- it keeps its date, and so the month in which it came
    update payment_transactions set status = p.status where payment_id = p.id;
    return null;
  end if;

  -- of two that are decided at once, the second sees the first
  perform pg_advisory_xact_lock(hashtextextended('payer ' || p.user_id, 0));
  insert into payment_transactions as t
    (payment_id, purpose, transaction_id, user_id, user_name, amount, currency, status, payment_method, failure_reason, is_settled,
      created_at)
    values (p.id, p.purpose, 'VN-' || upper(left(p.id::text, 8)), p.user_id,
      (select full_name from profiles where user_id = p.user_id), p.amount, p.currency, p.status, 'crypto',
      case p.status when 'failed' then coalesce(p.reason, 'The transfer was not found') end,
      p.status = 'failed' and is_left_over(p.id), since)
    on conflict (payment_id) do update set
      amount = excluded.amount, status = excluded.status, failure_reason = excluded.failure_reason,
      is_settled = excluded.is_settled, created_at = excluded.created_at,
      retry_count = t.retry_count + (excluded.status = 'pending')::integer;
  if p.status = 'completed' then
    update payment_transactions set is_settled = true
      where user_id = p.user_id and purpose = p.purpose and status = 'failed' and is_left_over(payment_id);
    update payment_recovery r set status = 'recovered'
      from payment_transactions t
      where t.payment_id = r.payment_id and t.user_id = p.user_id and t.purpose = p.purpose
        and (t.payment_id = p.id or is_left_over(t.payment_id));
  elsif p.status = 'pending' then
    perform note_retry(id) from payment_recovery where payment_id = p.id;
  elsif not is_left_over(p.id) then
    insert into payment_recovery (payment_id, user_id, amount, currency, recovery_method, failure_reason, created_at)
      select payment_id, user_id, amount, currency, 'manual_outreach', failure_reason, since
      from payment_transactions where payment_id = p.id
      on conflict (payment_id) do update set status = 'pending', failure_reason = excluded.failure_reason;
  end if;
  return null;
end $$;
create trigger enter_payment_insert after insert on crypto_payments for each row
  when (new.status in ('confirmed', 'rejected')) execute function enter_payment();
create trigger enter_payment_update after update on crypto_payments for each row
  when (new.status <> old.status) execute function enter_payment();
create trigger enter_payment_insert after insert on provider_subscription_payments for each row
  when (new.status in ('payment_confirmed', 'payment_rejected')) execute function enter_payment();
create trigger enter_payment_update after update on provider_subscription_payments for each row
  when (new.status <> old.status) execute function enter_payment();

-- Takes refunded money out of the provider's revenue, and ends the subscription with the last payment that remains for
-- it.
create function take_revenue_back() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update providers set gross_revenue = gross_revenue - (select amount from payment_of(new.id)) where id = new.provider_id;
  if tg_table_name = 'provider_subscription_payments' then
    update provider_subscriptions set expires_at = greatest(now(), (
        select max(end_of_term(plan, confirmed_at)) from provider_subscription_payments
        where (user_id, provider_id) = (new.user_id, new.provider_id) and status = 'payment_confirmed'))
      where (user_id, provider_id) = (new.user_id, new.provider_id)
        and expires_at > now() and expires_at <= end_of_term(new.plan, new.confirmed_at);
  end if;
  return null;
end $$;
create trigger take_revenue_back after update on crypto_payments for each row
  when (new.status = 'refunded' and old.status = 'confirmed') execute function take_revenue_back();
create trigger take_revenue_back after update on provider_subscription_payments for each row
  when (new.status = 'refunded' and old.status = 'payment_confirmed') execute function take_revenue_back();

-- Payments to providers and entries of the recovery list need the right to edit payments. For others the right to edit
-- transactions is enough.
create function only_payment_editors(_payment_id uuid) returns void
language plpgsql stable security definer set search_path = public, pg_temp as $$
begin
  perform signed_in_user();
  if not may('payments', 'edit') and (not may('transactions', 'edit')
    or exists (select from provider_subscription_payments where id = _payment_id)
    or exists (select from payment_recovery where id = _payment_id))
  then
    raise exception 'Only staff who may edit payments can do this' using errcode = '42501';
  end if;
end $$;

-- A failed payment can't be taken up again once the same was paid otherwise: its payer would pay twice.
create function refuse_settled(_payment_id uuid) returns void
language plpgsql stable security definer set search_path = public, pg_temp as $$
begin
  if exists (select from payment_of(_payment_id) where is_given_up) then
    raise exception 'Its payer has a newer payment for this.';
  elsif is_left_over(_payment_id) or exists (select from payment_of(_payment_id) where status = 'completed') then
    raise exception 'This has been paid for meanwhile.';
  end if;
end $$;

-- A payment that failed waits for staff again. If they had rejected it, its payer, who was told so, hears of it.
create function retry_payment(_payment_id uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform only_payment_editors(_payment_id);
  perform refuse_settled(_payment_id);
  update payment_transactions set status = 'pending', retry_count = coalesce(retry_count, 0) + 1
    where id = _payment_id and payment_id is null and status = 'failed';
  if found then return; end if;
  perform note_retry(id) from payment_recovery where id = _payment_id and payment_id is null;
  if found then return; end if;
  update crypto_payments set status = 'pending', rejection_reason = null where id = _payment_id and status = 'rejected';
  if not found then
    update provider_subscription_payments set status = 'payment_pending', rejection_reason = null
      where id = _payment_id and status = 'payment_rejected';
  end if;
  if not found then
    raise exception 'Somebody else has already decided this. Look at it again.';
  end if;
  insert into notifications (user_id, type, title, message, about)
    select user_id, 'payment', 'Your payment is checked again', 'There is nothing more to pay or to send.',
      '{crypto_payments, provider_subscription_payments}'
    from payment_transactions where payment_id = _payment_id and user_id is not null;
end $$;
grant execute on function retry_payment to authenticated;

-- Reminds a payer in the words of the page, unless they owe nothing by then. The lock waits for a payment of theirs
-- that is just being decided.
create function remind_of_payment(_payment_id uuid, _message text, _link text default null) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare p record;
begin
  perform only_payment_editors(_payment_id);
  perform pg_advisory_xact_lock(hashtextextended('payer ' || user_id, 0)) from payment_of(_payment_id);
  select * into p from payment_of(_payment_id);
  if p.user_id is null then
    raise exception 'No user ID found';
  elsif p.status not in ('pending', 'failed') or p.is_given_up or is_paid_otherwise(_payment_id) then
    raise exception 'This has been paid for meanwhile.';
  elsif p.status = 'pending'
    and (p.has_transfer or exists (select from payment_recovery where payment_id = _payment_id and status = 'retrying'))
  then
    raise exception 'Its payer was told that there is nothing more to pay.';
  end if;
  insert into notifications (user_id, type, title, message, link)
    values (p.user_id, 'payment_reminder', 'Payment Reminder', _message, _link);
end $$;
grant execute on function remind_of_payment to authenticated;

-- Decides about a row of the ledger: "success", "failed" or "refunded". Where it stands for a payment of ours, that
-- payment is changed, and the ledger follows. To refund a plan only makes a request, since somebody has to send the
-- money. Says whether all is done.
create function decide_transaction(_id uuid, _status text) returns boolean
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  payment uuid;
  p record;
begin
  select payment_id into payment from payment_transactions where id = _id;
  perform only_payment_editors(payment);
  if payment is null then
    update payment_transactions set status = _status where id = _id and _status in ('success', 'failed', 'refunded');
    return found;
  end if;
  select * into p from payment_of(payment);
  if _status = 'refunded' and p.status not in ('completed', 'refunded') then
    raise exception 'Payments can be refunded once they are confirmed.';
  elsif _status = 'refunded' and is_refunded(payment) then
    raise exception 'This money was given back.';
  elsif _status = 'refunded' and p.purpose = 'membership' then
    insert into refund_requests (user_id, payment_id, subscription_tier, amount_paid, payment_currency, payment_reference, reason)
      select user_id, id, plan_tier(plan), amount_usd, currency, transaction_hash, 'Staff give this payment back.'
      from crypto_payments c where id = payment
        and not exists (select from refund_requests where payment_id = c.id and status <> 'rejected');
    return false;
  elsif _status = 'refunded' then
    update crypto_payments set status = _status where id = payment and status = 'confirmed';
    update provider_subscription_payments set status = _status where id = payment and status = 'payment_confirmed';
  elsif _status = 'success' then
    if p.status = 'failed' then perform refuse_settled(payment); end if;
    if exists (select from crypto_payments where id = payment and is_contested(transaction_hash, user_id)) then
      raise exception 'Somebody else has named this transfer, too. Decide about it in Crypto Payments.';
    end if;
    update crypto_payments set status = 'confirmed', rejection_reason = null
      where id = payment and status in ('pending', 'rejected', 'refunded');
    update provider_subscription_payments set status = 'payment_confirmed', rejection_reason = null
      where id = payment and status in ('pending', 'payment_pending', 'payment_rejected', 'refunded');
  elsif _status = 'failed' then
    if p.status = 'completed' then raise exception 'This payment was confirmed. It can only be refunded.'; end if;
    if p.status = 'refunded' then raise exception 'This payment was given back.'; end if;
    update crypto_payments set status = 'rejected' where id = payment and status = 'pending';
    update provider_subscription_payments set status = 'payment_rejected'
      where id = payment and status in ('pending', 'payment_pending');
  end if;
  return true;
end $$;
grant execute on function decide_transaction to authenticated;

create function enter_refund() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if new.status in ('pending', 'approved', 'paid') then
    insert into payment_refunds (request_id, refund_amount, status, created_at)
      values (new.id, new.amount_paid, case new.status when 'paid' then 'completed' else 'pending' end,
        coalesce(new.paid_at, new.created_at)) -- so that it counts in the month in which the money left
      on conflict (request_id) do update set status = excluded.status, created_at = excluded.created_at;
  else
    delete from payment_refunds where request_id = new.id;
  end if;
  return null;
end $$;
create trigger enter_refund after insert or update of status on refund_requests for each row execute function enter_refund();
