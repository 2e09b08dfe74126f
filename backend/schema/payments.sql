-- What people pay for plans and tips, and ask back.

-- What a month of a plan costs in that coin, and null for whatever isn't sold.
create function plan_price(_plan text, _coin text) returns numeric language sql immutable as $$
  select case _coin when 'USD' then usd when 'USDT_TRC20' then usd when 'BTC' then btc when 'ETH' then eth end
  from plan_prices() where initcap(tier) = _plan
$$;

-- The plan that a payment is for, and null for a tip. Payments entered by hand can be for a year, and name their plan
-- in other words.
create function plan_tier(_plan text) returns text language sql immutable as $$
  select case when _plan like 'stream\_tip\_%' then null
    when _plan ilike '%elite%' then 'elite' when _plan ilike '%pro%' then 'pro' else 'trader' end
$$;

-- What a payment is worth. Tips are stated in dollars, plans in the coin's own unit: whatever has no price, as a year that
-- was entered by hand, counts at the rate of the monthly one.
create function in_dollars(_plan text, _amount numeric, _coin text) returns numeric language sql immutable as $$
  select coalesce(plan_price(_plan, 'USD'), round(_amount * plan_price(sold, 'USD') / plan_price(sold, _coin), 2), _amount)
  from (select initcap(plan_tier(_plan))) monthly (sold)
$$;
grant execute on function plan_price, plan_tier, in_dollars to authenticated;

-- The same day so many months later. A day that the month lacks runs over: 31 January leads to 3 March.
create function months_after(_start timestamptz, _count integer) returns timestamptz language sql stable as $$
  select (date_trunc('month', day) + _count * interval '1 month' + (day - date_trunc('month', day))) at time zone 'UTC'
  from (select _start at time zone 'UTC') start (day)
$$;

-- The end of what is paid for from `_start` on, be it a plan or a subscription to a provider.
create function end_of_term(_plan text, _start timestamptz) returns timestamptz language sql stable as $$
  select months_after(_start, case when _plan ~* 'yearly|annual' then 12 when _plan ~* 'quarterly' then 3 else 1 end)
$$;
grant execute on function months_after, end_of_term to authenticated;

create table crypto_payments (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles (user_id) on delete set null,
  plan text not null,
  provider_id uuid references providers on delete set null, -- whose stream a tip is for, also when the stream is gone
  amount numeric not null,
  crypto_type text not null,
  wallet_address text,
  status text not null default 'pending',
  is_waiting boolean generated always as (status = 'pending') stored, -- for staff to decide
  rejection_reason text,
  kept_plan text, -- a better plan that went on: this payment opened nothing and is given back
  paid_until timestamptz, -- the end of what it opened, also while the payer has a better plan
  transaction_hash text -- named by the payer, in one spelling: several payments may name a transfer, and one of them is confirmed
    check (transaction_hash = lower(transaction_hash) and transaction_hash not like '0x%'),
  tx_hash text generated always as (transaction_hash) stored,
  amount_usd numeric,
  currency text,
  confirmed_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on crypto_payments (is_waiting desc, created_at desc);
create index on crypto_payments (transaction_hash);
create unique index on crypto_payments (transaction_hash) where status in ('confirmed', 'refunded');

create policy read on crypto_payments for select to authenticated
  using (
    user_id = (select auth.uid())
    or (select may_any('{payments, transactions}', 'view'))
    or provider_id = (select my_provider())
  );
-- Staff look whether the stated amount has arrived. It must not be less than the plan costs, which is also what a refund
-- gives back.
create policy insert on crypto_payments for insert to authenticated
  with check (
    user_id = (select auth.uid()) and status = 'pending' and amount >= plan_price(plan, crypto_type)
    and amount_usd = in_dollars(plan, amount, crypto_type)
    and num_nonnulls(rejection_reason, kept_plan, paid_until, transaction_hash, currency) = 0
  );
create policy update on crypto_payments for update to authenticated
  using (status = 'pending' and (select may_any('{payments, transactions}', 'edit')))
  with check ((select may_any('{payments, transactions}', 'edit')));

create trigger a_guard_all before update on crypto_payments for each row execute function guard('', 'not',
  'id', 'plan', 'provider_id', 'amount', 'amount_usd', 'currency', 'crypto_type', 'wallet_address', 'transaction_hash', 'kept_plan',
  'paid_until', 'created_at');

create trigger date_row before insert on crypto_payments for each row execute function date_row();
create trigger touch_updated_at before update on crypto_payments for each row execute function touch_updated_at();

create function find_tipped_provider() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.provider_id := null;
  select provider_id into new.provider_id from live_streams where new.plan = 'stream_tip_' || id for key share;
  return new;
end $$;
create trigger find_tipped_provider before insert on crypto_payments for each row execute function find_tipped_provider();

-- The worth is stored at once: by the time of the confirmation the plan may cost something else.
create function state_worth() returns trigger language plpgsql as $$
begin
  new.amount_usd := coalesce(new.amount_usd, in_dollars(new.plan, new.amount, new.crypto_type));
  return new;
end $$;
create trigger state_worth before insert on crypto_payments for each row execute function state_worth();

create function complete_confirmed_payment() returns trigger language plpgsql as $$
begin
  new.currency := coalesce(new.currency, new.crypto_type);
  -- payments of an earlier version have none
  new.amount_usd := coalesce(new.amount_usd, in_dollars(new.plan, new.amount, new.crypto_type));
  if plan_tier(new.plan) is not null and new.kept_plan is null then
    new.paid_until := coalesce(new.paid_until, end_of_term(new.plan, new.confirmed_at));
  end if;
  return new;
end $$;
create trigger complete_confirmed_payment_insert before insert on crypto_payments for each row
  when (new.status = 'confirmed') execute function complete_confirmed_payment();
create trigger complete_confirmed_payment_update before update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed') execute function complete_confirmed_payment();

-- Only one request at a time decides about payments: each changes all that name the same transfer, and two could wait
-- for each other.
create function hold_transfers() returns void language sql as $$
  select pg_advisory_xact_lock(hashtextextended('transfers', 0))
$$;

create function decide_in_turn() returns trigger language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform hold_transfers();
  return null;
end $$;
create trigger decide_in_turn before update of status on crypto_payments for each statement execute function decide_in_turn();

-- Everybody can read the hash of a transfer on its chain. So several people may name it until staff find out who has
-- sent it, but each of them in one waiting payment only.
create function count_transfer_once() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if is_spent(new.transaction_hash, new.id) or exists (
    select from crypto_payments
    where transaction_hash = new.transaction_hash and id <> new.id and status = 'pending' and user_id = new.user_id
  ) then
    raise exception 'Another payment was made with this transfer.';
  end if;
  return new;
end $$;
create trigger count_transfer_once before update on crypto_payments for each row
  when (new.status in ('pending', 'confirmed') and old.status <> new.status) execute function count_transfer_once();

-- Whether somebody else has named this transfer, too, and staff have yet to find out who sent it.
create function is_contested(_hash text, _payer uuid) returns boolean language sql stable as $$
  select exists (
    select from crypto_payments where transaction_hash = _hash and user_id is distinct from _payer and status = 'pending')
$$;

create function reject_other_claims() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare others uuid[] := array(
  select id from crypto_payments where transaction_hash = new.transaction_hash and user_id is distinct from new.user_id);
begin
  update crypto_payments
    set status = 'rejected', rejection_reason = 'Our team found that somebody else sent this transfer. If it was you, please write to support.'
    where id = any (others) and status = 'pending';
  -- Nobody owes what somebody else has paid.
  update payment_transactions set is_settled = true where payment_id = any (others);
  delete from payment_recovery where payment_id = any (others);
  return null;
end $$;
create trigger reject_other_claims after update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed') execute function reject_other_claims();

create function is_refunded(_payment_id uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from refund_requests where payment_id = _payment_id and status = 'paid')
$$;

-- Gives a payer the dearest plan that is paid, not refunded and not over. A plan without a payment behind it was given
-- by hand: it counts as well, and `given_plan` remembers it while a dearer one runs.
create function settle_plan(_payer uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  held profiles;
  best record;
begin
  select * into held from profiles where user_id = _payer for no key update;
  if running_plan(held.subscription_tier, held.subscription_expiry) <> 'free' and not exists (
    select from crypto_payments where user_id = _payer and plan_tier(plan) = held.subscription_tier
      and paid_until >= coalesce(held.subscription_expiry, 'infinity')
  ) then
    held.given_plan := held.subscription_tier;
    held.given_until := held.subscription_expiry;
  end if;
  -- Staff can have added a week to a paid plan. When its payment is refunded, that week remains, and not all days up to
  -- the earlier end.
  held.given_until := held.given_until - coalesce((
    select max(paid_until) - greatest(now(), max(paid_until) filter (where not is_refunded(id))) from crypto_payments
    where user_id = _payer and plan_tier(plan) = held.given_plan and paid_until > now() and paid_until < held.given_until), '0');
  select * into best from (
    select plan_tier(plan), paid_until from crypto_payments where user_id = _payer and not is_refunded(id)
    union all
    select held.given_plan, coalesce(held.given_until, 'infinity')
  ) terms (tier, until)
  where tier is not null and until > now()
  order by plan_price(initcap(tier), 'USD') desc, until desc limit 1;

  if best.tier is null then
    update profiles set subscription_expiry = least(subscription_expiry, now()), is_premium = false, updated_at = now()
      where user_id = _payer and subscription_tier <> 'free' and (is_premium or subscription_expiry > now());
  else
    update profiles set
      subscription_tier = best.tier,
      subscription_expiry = nullif(best.until, 'infinity'),
      given_plan = held.given_plan,
      given_until = held.given_until,
      is_premium = true,
      max_providers = case best.tier when 'trader' then 10 else 999 end,
      signal_delay_hours = 0,
      can_use_alerts = true,
      can_copy_trade = true,
      trial_ends_at = null,
      updated_at = now()
    where user_id = _payer;
  end if;
end $$;

-- When its owner or staff end a plan before its time, everything that was paid or given ends with it. An end that lies
-- a little ahead counts, too: the clock of a staff's device may be fast.
create function stop_all_terms() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.given_plan := null;
  new.given_until := null;
  update crypto_payments set paid_until = greatest(new.subscription_expiry, now())
    where user_id = new.user_id and paid_until > greatest(new.subscription_expiry, now());
  return new;
end $$;
create trigger stop_all_terms before update on profiles for each row
  when (new.subscription_expiry is distinct from old.subscription_expiry and (new.subscription_expiry <= now()
    or not is_backend() and new.subscription_tier = old.subscription_tier
      and new.subscription_expiry < coalesce(old.subscription_expiry, 'infinity')))
  execute function stop_all_terms();

-- Tells somebody that their plan has ended, also where a cheaper one goes on.
create function tell_of_ended_plan() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare rest text := running_plan(new.subscription_tier, new.subscription_expiry);
begin
  if auth.uid() = new.user_id or plan_price(initcap(rest), 'USD') >= plan_price(initcap(old.subscription_tier), 'USD')
    or not old.is_premium and running_plan(old.subscription_tier, old.subscription_expiry) = 'free'
  then
    return null;
  end if;
  insert into notifications (user_id, type, title, message, link, about)
    values (new.user_id, 'subscription_ended', format('Your %s plan has ended', initcap(old.subscription_tier)),
      case rest when 'free' then 'Its features are locked. You can buy it again at any time.'
        else format('Your %s plan goes on%s.', initcap(rest),
          to_char(new.subscription_expiry at time zone 'UTC', '" until "FMMonth FMDD, YYYY')) end,
      '/subscription', array[tg_table_name]);
  return null;
end $$;
create trigger tell_of_ended_plan after update on profiles for each row
  when ((new.is_premium, new.subscription_tier, new.subscription_expiry)
    is distinct from (old.is_premium, old.subscription_tier, old.subscription_expiry))
  execute function tell_of_ended_plan();

-- A payment opens nothing where its payer already has a plan that is as good and lasts as long. `settle_plan` locks the
-- payer's row, so that of two payments which are confirmed at once the second sees the first.
create function keep_better_plan() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform settle_plan(new.user_id);
  select initcap(subscription_tier) into new.kept_plan from profiles
    where user_id = new.user_id and running_plan(subscription_tier, subscription_expiry) <> 'free'
      and (plan_price(initcap(subscription_tier), 'USD'), coalesce(subscription_expiry, 'infinity'))
        >= (plan_price(initcap(plan_tier(new.plan)), 'USD'), date_trunc('day', new.paid_until, 'UTC'));
  if new.kept_plan is not null then new.paid_until := null; end if;
  return new;
end $$;
create trigger keep_better_plan before update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed' and plan_tier(new.plan) is not null) execute function keep_better_plan();

-- Gives people what they have paid for in the same step as the confirmation, whoever confirms it. Payments that are
-- entered as confirmed are history, and open nothing.
create function deliver_confirmed_payment() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare tier text := plan_tier(new.plan);
begin
  if new.kept_plan is not null then
    insert into refund_requests (user_id, payment_id, subscription_tier, amount_paid, payment_currency, payment_reference, reason)
      values (new.user_id, new.id, tier, new.amount_usd, new.currency, new.transaction_hash,
        format('Paid for %s while %s runs. Nobody asked: we promised to return it.', initcap(tier), new.kept_plan));
    insert into notifications (user_id, type, title, message, link, about)
      values (new.user_id, 'subscription_kept', format('Your %s plan goes on', new.kept_plan),
        format('Your payment for %s has arrived, and changes nothing while %s runs. Support returns the $%s.', initcap(tier),
          new.kept_plan, trim_scale(new.amount_usd)),
        '/subscription', array[tg_table_name]);
  elsif tier is not null then
    perform settle_plan(new.user_id);
    insert into notifications (user_id, type, title, message, link, about)
      select user_id, 'subscription_activated', 'Subscription Activated',
        format('Your %s subscription is now active.', initcap(tier)), '/subscription', array[tg_table_name]
      from profiles where user_id = new.user_id;
  else
    insert into notifications (user_id, type, title, message, link, about)
      select p.user_id, 'tip_confirmed', 'Tip Received',
        format('You received a $%s tip', trim_scale(new.amount))
          || coalesce((select format(' on "%s"', title) from live_streams where new.plan = 'stream_tip_' || id), ''),
        '/provider/earnings', array[tg_table_name]
      from providers p where p.id = new.provider_id;
    update providers set gross_revenue = coalesce(gross_revenue, 0) + new.amount_usd where id = new.provider_id;
  end if;
  return null;
end $$;
create trigger deliver_confirmed_payment after update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed') execute function deliver_confirmed_payment();

-- Somebody who has pressed twice and paid once isn't told that the second payment was rejected.
create function tell_of_rejection() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, about)
  select user_id, 'payment', 'Payment Rejected',
    'Your payment was rejected. ' || coalesce(nullif(btrim(new.rejection_reason), ''), 'Please contact support for assistance.'),
    array[tg_table_name]
  from profiles where user_id = new.user_id and not is_left_over(new.id);
  return null;
end $$;
create trigger tell_of_rejection after update on crypto_payments for each row
  when (new.status = 'rejected' and old.status <> 'rejected') execute function tell_of_rejection();

create table refund_requests (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
  payment_id uuid references crypto_payments on delete set null,
  subscription_tier text not null,
  amount_paid numeric default 0,
  payment_currency text,
  payment_reference text,
  reason text not null,
  payout_address text,
  status text not null default 'pending',
  admin_note text,
  reviewed_by uuid references auth.users on delete set null,
  reviewed_at timestamptz,
  paid_at timestamptz,
  payout_tx_hash text,
  created_at timestamptz not null default now()
);
create index on refund_requests (created_at desc);

create policy read on refund_requests for select to authenticated
  using (user_id = (select auth.uid()) or (select may('payments', 'view')));
select hide('refund_requests', '{admin_note, reviewed_by}', unless => '(select may(''payments'', ''view''))');
create policy insert on refund_requests for insert to authenticated
  with check (
    user_id = (select auth.uid()) and status = 'pending'
    and num_nonnulls(admin_note, payout_tx_hash) = 0
  );
-- Requests that were rejected or paid can't be changed any more.
create policy update on refund_requests for update to authenticated
  using (status in ('pending', 'approved') and (select may('payments', 'edit'))) with check ((select may('payments', 'edit')));
create trigger a_guard_all before update on refund_requests for each row execute function guard('', 'not',
  'id', 'payment_id', 'amount_paid', 'payment_currency', 'payment_reference', 'payout_address', 'created_at');
create trigger date_row before insert on refund_requests for each row execute function date_row();

-- A request that names no payment is about the newest one for the current plan. Its amount and plan come from the
-- payment, whatever the request says.
create function find_refunded_payment() returns trigger language plpgsql as $$
declare asked uuid := new.payment_id;
begin
  if is_backend() then return new; end if;
  select coalesce(plan_tier(plan), subscription_tier, new.subscription_tier), p.id, coalesce(amount_usd, 0), currency, tx_hash
    into new.subscription_tier, new.payment_id, new.amount_paid, new.payment_currency, new.payment_reference
    from profiles left join crypto_payments p on p.user_id = profiles.user_id and case
      when asked is null then paid_until is not null and plan_tier(plan) = subscription_tier
      else p.id = asked and num_nonnulls(paid_until, kept_plan) > 0 end
    where profiles.user_id = new.user_id
    order by confirmed_at desc limit 1;
  if new.payment_id is null and asked is not null then raise exception 'This payment can''t be refunded.'; end if;
  return new;
end $$;
create trigger find_refunded_payment before insert on refund_requests for each row execute function find_refunded_payment();

-- Whether another request for the same payment was granted. Each is given back once, though an earlier version has let
-- staff approve several requests for it.
create function is_granted_otherwise(r refund_requests) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (
    select from refund_requests where payment_id = r.payment_id and id <> r.id
      and (status = 'paid' or status = 'approved' and r.status <> 'paid'))
$$;

-- People can ask again, for instance with a corrected address for the money, until a request is granted. The payer's
-- row is locked before the payment, as when a plan ends: in another order the two could wait for each other.
create function refund_once() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from profiles where user_id = new.user_id for no key update;
  perform from crypto_payments where id = new.payment_id for no key update;
  if is_granted_otherwise(new) then
    raise exception '%', case new.status when 'pending' then 'You have already asked for a refund of this payment.'
      else 'Another request has already been granted for this payment.' end;
  end if;
  return new;
end $$;
create trigger refund_once before insert or update of status on refund_requests for each row
  when (new.status in ('pending', 'approved', 'paid')) execute function refund_once();

create function reject_other_requests() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update refund_requests set status = 'rejected', admin_note = coalesce(admin_note, 'Another request was granted for this payment.')
    where payment_id = new.payment_id and id <> new.id and status in ('pending', 'approved');
  return null;
end $$;
create trigger reject_other_requests after update of status on refund_requests for each row
  when (new.status in ('approved', 'paid') and old.status <> new.status) execute function reject_other_requests();

create function end_refunded_term() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform settle_plan(new.user_id);
  -- otherwise `settle_plan` would take the same plan, given by hand later, for the one that was paid
  update crypto_payments set paid_until = now() where id = new.payment_id and paid_until > now();
  return null;
end $$;
create trigger end_refunded_term after update on refund_requests for each row
  when (new.status = 'paid' and old.status <> 'paid') execute function end_refunded_term();

create function tell_of_refund() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about)
  select new.user_id, 'refund_' || new.status, title, format(message, to_char(new.amount_paid, 'FM999999990.00')), link,
    array[tg_table_name]
  from (values
    ('approved', 'Refund approved', 'Your refund of $%s was approved. We are sending it to you.', '/subscription'),
    ('paid', 'Refund sent', 'Your refund of $%s was sent and should be in your wallet.', '/subscription'),
    ('rejected', 'Refund not approved', 'Your refund request was not approved. Please write to us if you have questions.',
      '/help')
  ) words (status, title, message, link)
  where words.status = new.status and new.user_id is not null and not (new.status = 'rejected' and is_granted_otherwise(new));
  return null;
end $$;
create trigger tell_of_refund after update on refund_requests for each row
  when (new.status <> old.status) execute function tell_of_refund();
