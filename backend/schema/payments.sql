-- What people pay for plans and tips, ask back, and earn by inviting others.

create table crypto_payments (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles (user_id) on delete set null,
  plan text not null,
  provider_id uuid references providers on delete set null, -- whose stream a tip is for, also when the stream is gone
  amount numeric not null,
  crypto_type text not null,
  wallet_address text,
  status text not null default 'pending',
  transaction_hash text unique, -- one transfer pays once
  tx_hash text generated always as (transaction_hash) stored,
  amount_usd numeric,
  currency text,
  confirmed_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

create policy read on crypto_payments for select to authenticated
  using (
    user_id = (select auth.uid())
    or (select may_any('payments transactions', 'view'))
    or provider_id = (select my_provider())
  );
create policy insert on crypto_payments for insert to authenticated
  with check (
    user_id = (select auth.uid()) and status = 'pending'
    and num_nonnulls(confirmed_at, transaction_hash, amount_usd, currency) = 0
  );
create policy update on crypto_payments for update to authenticated
  using ((select may_any('payments transactions', 'edit')));

create trigger a_guard_all before update on crypto_payments for each row execute function guard('', 'not',
  'id', 'plan', 'provider_id', 'amount', 'amount_usd', 'currency', 'crypto_type', 'wallet_address', 'transaction_hash', 'created_at');

create function find_tipped_provider() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.provider_id := null;
  select provider_id into new.provider_id from live_streams where new.plan = 'stream_tip_' || id for key share;
  return new;
end $$;
create trigger find_tipped_provider before insert on crypto_payments for each row execute function find_tipped_provider();

create function complete_confirmed_payment() returns trigger language plpgsql as $$
begin
  new.confirmed_at := coalesce(new.confirmed_at, now());
  new.currency := coalesce(new.currency, new.crypto_type);
  -- plans are paid in the coin's own unit, tips are stated in dollars
  new.amount_usd := coalesce(new.amount_usd, case
    when new.plan = 'Trader' then 39
    when new.plan = 'Pro' then 89
    when new.plan = 'Elite' then 199
    when new.plan like 'stream\_tip\_%' then new.amount
  end);
  return new;
end $$;
create trigger complete_confirmed_payment_insert before insert on crypto_payments for each row
  when (new.status = 'confirmed') execute function complete_confirmed_payment();
create trigger complete_confirmed_payment_update before update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed') execute function complete_confirmed_payment();

create table refund_requests (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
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

create policy read on refund_requests for select to authenticated using ((select may('payments', 'view')));
create policy insert on refund_requests for insert to authenticated
  with check (
    user_id = (select auth.uid()) and status = 'pending'
    and num_nonnulls(admin_note, reviewed_by, reviewed_at, paid_at, payout_tx_hash) = 0
  );
create policy update on refund_requests for update to authenticated using ((select may('payments', 'edit')));
create trigger a_guard_all before update on refund_requests for each row execute function guard('', 'not',
  'id', 'amount_paid', 'payment_currency', 'payment_reference', 'payout_address', 'created_at');

create table referrals (
  id uuid primary key default gen_random_uuid(),
  referrer_id uuid not null references auth.users on delete cascade,
  referred_id uuid unique references auth.users on delete set null,
  status text not null default 'pending',
  reward_amount numeric,
  converted_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on referrals for select to authenticated
  using (referrer_id = (select auth.uid()) or (select may('analytics', 'view')));

-- The address may be confirmed before or after the referral is written down.
create function complete_confirmed_referral() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare confirmed timestamptz;
begin
  select email_confirmed_at into confirmed from auth.users where id = new.referred_id for share; -- or it waits for this row
  if confirmed is not null then new.status := 'completed'; end if;
  return new;
end $$;
create trigger complete_confirmed_referral before insert on referrals for each row
  when (new.status = 'pending') execute function complete_confirmed_referral();

create function complete_referral() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update referrals set status = 'completed' where referred_id = new.id and status = 'pending';
  return null;
end $$;
create trigger complete_referral after update on auth.users for each row
  when (old.email_confirmed_at is null and new.email_confirmed_at is not null) execute function complete_referral();

create function convert_referral() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update referrals set status = 'converted', converted_at = now(), reward_amount = new.amount_usd / 10
    where referred_id = new.user_id and status <> 'converted';
  return null;
end $$;
create trigger convert_referral after insert or update on crypto_payments for each row
  when (new.status = 'confirmed' and new.plan in ('Trader', 'Pro', 'Elite')) execute function convert_referral();
