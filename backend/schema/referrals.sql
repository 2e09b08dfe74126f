-- What people earn by inviting others.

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
  using (referrer_id = (select auth.uid()) or (select may_any('{analytics, campaigns}', 'view')));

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

-- A tenth of every plan that the invited person has paid for and not got back. The row is held first, so that payments which
-- are decided together all count.
create function count_reward(_payer uuid, _is_told boolean) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  held referrals;
  earned numeric;
  since timestamptz;
begin
  select * into held from referrals where referred_id = _payer for no key update;
  select sum(amount_usd) * 0.1, min(confirmed_at) into earned, since from crypto_payments
    where user_id = _payer and paid_until is not null and not is_refunded(id);
  if held.id is null or earned is not distinct from held.reward_amount then return; end if;
  update referrals
    set status = case when earned is null then 'completed' else 'converted' end, converted_at = since, reward_amount = earned
    where id = held.id;
  if not _is_told then return; end if;
  insert into notifications (user_id, type, title, message, link, about)
  select held.referrer_id, 'referral_reward', title, format(message, to_char(abs(change), 'FM999999990.00')), '/settings',
    array['referrals']
  from (select coalesce(earned, 0) - coalesce(held.reward_amount, 0)) counted (change) join (values
    (1, 'Referral reward', 'You earned $%s: somebody you invited has paid for a plan.'),
    (-1, 'Referral reward taken back', 'Somebody you invited got a payment back, and your reward of $%s went with it.')
  ) words (direction, title, message) on direction = sign(change);
end $$;

-- Payments that arrive confirmed are history.
create function reward_referrer() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform count_reward(new.user_id, tg_op = 'UPDATE');
  return null;
end $$;
create trigger reward_referrer_insert after insert on crypto_payments for each row
  when (new.status = 'confirmed') execute function reward_referrer();
create trigger reward_referrer_update after update on crypto_payments for each row
  when (new.status = 'confirmed' and old.status <> 'confirmed') execute function reward_referrer();

create function take_reward_back() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform count_reward((select user_id from crypto_payments where id = new.payment_id), true);
  return null;
end $$;
create trigger take_reward_back after update on refund_requests for each row
  when (new.status = 'paid' and old.status <> 'paid') execute function take_reward_back();
