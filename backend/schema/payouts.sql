-- Money that leaves the platform to providers.

-- The least that can be paid out, as staff have set it in the console, and ten dollars where that can't be read as an
-- amount.
create function least_payout() returns numeric language sql stable as $$
  select coalesce(nullif((
    select substring(value from '^\s*(\d+\.?\d*|\.\d+)')::numeric from platform_settings where key = 'min_payout_threshold'
  ), 0), 10)
$$;
grant execute on function least_payout to authenticated;

create table payout_requests (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles (user_id) on delete set null,
  amount numeric not null,
  crypto_type text not null,
  wallet_address text not null,
  notes text,
  status text not null default 'pending',
  processed_at timestamptz,
  created_at timestamptz not null default now()
);
create index on payout_requests (created_at desc);
create unique index payout_requests_pending_key on payout_requests (user_id) where status = 'pending';
create index on payout_requests (user_id);

create policy read on payout_requests for select to authenticated
  using (user_id = (select auth.uid()) or (select may('payouts', 'view')));
create policy insert on payout_requests for insert to authenticated with check (
  user_id = (select auth.uid()) and status = 'pending'
  and exists (select from providers p where p.user_id = (select auth.uid()) and p.kyc_verified)
  and amount >= (select least_payout())
);
-- Requests that were rejected or completed can't be changed any more.
create policy update on payout_requests for update to authenticated
  using (status in ('pending', 'approved') and (select may('payouts', 'edit'))) with check ((select may('payouts', 'edit')));
create trigger a_guard_all before update on payout_requests for each row
  execute function guard('', 'not', 'id', 'amount', 'crypto_type', 'wallet_address', 'notes', 'created_at');

-- Not a row rule, which would look at the balance too early: a new request can wait while staff approve the last one,
-- and that takes the money away. The balance is checked again before an approval, since tips can have been given back
-- by then.
create function keep_to_balance() returns trigger language plpgsql as $$
begin
  if new.amount > payout_balance(new.user_id) then
    raise exception 'The amount is above the balance' using errcode = '42501';
  end if;
  return new;
end $$;
create trigger keep_to_balance after insert on payout_requests for each row
  when (not is_backend()) execute function keep_to_balance();
create trigger keep_to_balance_again before update on payout_requests for each row
  when (not is_backend() and old.status = 'pending' and new.status in ('approved', 'completed')) execute function keep_to_balance();

-- Pages write the decision alone, and ask for the mail once it is in.
create function tell_payee() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about)
  select new.user_id, 'payout_' || new.status, title, format(message, trim_scale(new.amount)), '/provider/earnings',
    array[tg_table_name]
  from (values
    ('approved', 'Payout Initiated!', 'Your payout request for $%s has been approved and is being processed.'),
    ('completed', 'Payout Completed!', 'Your payout of $%s has been completed and should be in your wallet.'),
    ('rejected', 'Payout Request Update',
      'Your payout request for $%s was not approved. Please contact support for details.')
  ) words (status, title, message)
  where words.status = new.status and new.user_id is not null;
  return null;
end $$;
create trigger tell_payee after update on payout_requests for each row
  when (new.status <> old.status) execute function tell_payee();
