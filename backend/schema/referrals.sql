-- What people earn by inviting others.

create table referral_programs (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  description text,
  referrer_reward_type text not null,
  referrer_reward_value numeric not null default 0,
  referee_reward_type text not null,
  referee_reward_value numeric not null default 0,
  max_referrals_per_user integer,
  total_referrals integer not null default 0,
  total_conversions integer not null default 0,
  is_active boolean not null default true,
  created_at timestamptz not null default now()
);

create policy read on referral_programs for select to authenticated using ((select may('campaigns', 'view')));
create policy insert on referral_programs for insert to authenticated with check ((select may('campaigns', 'edit')));
create policy update on referral_programs for update to authenticated using ((select may('campaigns', 'edit')));

create table referrals (
  id uuid primary key default gen_random_uuid(),
  referrer_id uuid not null references auth.users on delete cascade,
  referred_id uuid unique references auth.users on delete set null,
  program_id uuid references referral_programs, -- the newest that was active when it began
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
  -- a confirmation that comes later waits for this row
  select email_confirmed_at into confirmed from auth.users where id = new.referred_id for share;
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

create function join_program() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.program_id := (select id from referral_programs where is_active order by created_at desc limit 1);
  return new;
end $$;
create trigger join_program before insert on referrals for each row execute function join_program();

create function count_for_program() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare was_pending boolean := tg_op = 'INSERT' or old.status = 'pending';
begin
  update referral_programs set total_referrals = total_referrals + (tg_op = 'INSERT')::integer,
      total_conversions = total_conversions + (was_pending and new.status <> 'pending')::integer
    where id = new.program_id;
  return null;
end $$;
create trigger count_for_program after insert or update of status on referrals for each row execute function count_for_program();

-- What people have earned in any way. The reward for a referral has the referral's id.
create table provider_earnings (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
  provider_id uuid references providers on delete set null,
  amount numeric,
  type text not null,
  created_at timestamptz not null default now()
);

create policy read on provider_earnings for select to authenticated using ((select may('campaigns', 'view')));

-- The reward is a tenth of every plan that the invited person has paid for and not got back. The referral is locked
-- first, so that payments which are decided at once all count.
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
  insert into provider_earnings (id, user_id, provider_id, amount, type, created_at)
    values (held.id, held.referrer_id, (select id from providers where user_id = held.referrer_id), earned, 'referral',
      coalesce(since, now()))
    on conflict (id) do update set amount = earned;
  if not _is_told then return; end if;
  insert into notifications (user_id, type, title, message, link, about)
  select held.referrer_id, 'referral_reward', title, format(message, to_char(abs(change), 'FM999999990.00')), '/settings',
    array['referrals']
  from (select coalesce(earned, 0) - coalesce(held.reward_amount, 0)) counted (change) join (values
    (1, 'Referral reward', 'You earned $%s: somebody you invited has paid for a plan.'),
    (-1, 'Referral reward taken back', 'Somebody you invited got a payment back, and your reward of $%s went with it.')
  ) words (direction, title, message) on direction = sign(change);
end $$;

-- Nobody is told of payments that are entered as confirmed: they are history.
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
