-- Providers: the people who publish signals.

create table providers (
  id uuid primary key default gen_random_uuid(),
  user_id uuid unique references auth.users, -- null once the account has ended
  name text not null default 'New Provider',
  description text default '',
  avatar_url text,
  specializations text[] default '{}',
  is_verified boolean not null default false,
  is_premium boolean not null default false,
  is_active boolean not null default true,
  kyc_verified boolean not null default false,
  win_rate numeric default 0,
  smoothed_win_rate numeric,
  signal_accuracy numeric,
  avg_return numeric,
  total_pnl numeric,
  performance_score numeric,
  total_signals integer not null default 0,
  followers_count integer not null default 0,
  total_followers integer generated always as (followers_count) stored,
  provider_tier text,
  tier text generated always as (provider_tier) stored,
  enforcement_status text default 'active',
  early_access_until timestamptz,
  active_violation_count integer not null default 0,
  gross_revenue numeric,
  subscription_price numeric default 0 check (subscription_price >= 0),
  subscription_currency text default 'USD',
  free_signals_enabled boolean default true,
  trading_style text,
  risk_profile text,
  experience_years integer,
  uses_martingale boolean, -- or grids; null if the provider was never asked
  created_at timestamptz not null default now()
);

create policy read on providers for select using (true);
select hide('providers', '{active_violation_count, gross_revenue}',
  unless => $$user_id = (select auth.uid()) or (select may('applications', 'view'))$$);
-- Staff who make somebody a provider open a record for them with these columns alone: all others have to be earned.
create policy insert on providers for insert to authenticated
  with check ((select may_any('{applications, users, roles}', 'edit')));
grant insert (user_id, name, avatar_url) on providers to authenticated;
create policy update on providers for update to authenticated
  using (user_id = (select auth.uid()) or (select may('applications', 'edit')));
create trigger a_guard before update on providers for each row execute function guard('applications', 'only',
  'name', 'description', 'specializations', 'avatar_url', 'subscription_price', 'subscription_currency', 'free_signals_enabled');
-- In others' records staff may change these two columns only.
create trigger a_guard_others before update on providers for each row when (old.user_id is distinct from auth.uid())
  execute function guard('', 'only', 'provider_tier', 'early_access_until');

-- This follows from the identity check alone, whoever may change the rest.
create trigger a_guard_all before update on providers for each row execute function guard('', 'not', 'kyc_verified');

create trigger check_name before insert or update of name on providers for each row execute function check_name('name');
create trigger keep_own_files before insert or update of avatar_url on providers for each row
  execute function keep_own_files('avatar_url');
create index on providers (look_of(name)) where is_verified; -- finds verified providers with the same look as a new name

create function take_identity_check() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from auth.users where id = new.user_id for key share; -- locked first, as when an account is deleted
  perform from profiles where user_id = new.user_id for no key update; -- waits for a decision about their papers
  new.kyc_verified := exists (select from kyc_submissions where user_id = new.user_id and status = 'approved');
  return new;
end $$;
create trigger take_identity_check before insert on providers for each row execute function take_identity_check();

-- Locks providers whose figures are about to change, one after another and always in this order: otherwise two who
-- change several could wait for each other.
create function lock_providers(_ids uuid[]) returns void
language sql security definer set search_path = public, pg_temp as $$
  select from providers where id = any (_ids) order by id for no key update
$$;

-- Win rate, average and total are those of closed signals; the total is what 1000 dollars on each would have made. The
-- smoothed rate and the score, by which providers are ranked, also count running trades that are losing, at the
-- market's price: otherwise a record would be all wins as long as its losses stay open. To both are added ten signals
-- that brought nothing, half of them won, so that three lucky ones lead no list.
create function refresh_provider_statistics(_provider_id uuid) returns void
language sql security definer set search_path = public, pg_temp as $$
  select lock_providers(array[_provider_id]); -- so that signals which end at the same moment all count
  with running as materialized (
    select asset, direction, entry_of(s) as entry from signals s
    where provider_id = _provider_id and status = 'active' and activated_at is not null and unfilled_since is null
  ), counted as (
    select true as is_closed, result, pnl_percentage as profit from signals
    where provider_id = _provider_id and is_on_record(status, result, activated_at, is_unproven)
    union all
    select false, 'loss', profit
    from running join newest_prices(array(select asset from running)) p using (asset),
      lateral (select profit_from(entry, direction, price) as profit) at_market
    where result_of(profit) = 'loss'
  ), sums as (
    select count(*) filter (where is_closed) as closed, count(*) filter (where result = 'win') as wins,
      avg(profit) filter (where is_closed) as mean, sum(profit) filter (where is_closed) as total,
      (count(*) filter (where result = 'win') + 5) * 100.0 / (count(*) + 10) as smoothed_rate,
      coalesce(sum(profit), 0) / (count(profit) + 10) as smoothed_mean
    from counted
  ), figures as (
    select coalesce(round(wins * 100.0 / nullif(closed, 0), 2), 0) as win_rate,
      round(wins * 100.0 / nullif(closed, 0), 2) as signal_accuracy,
      round(mean, 2) as avg_return,
      case when total is not null then round(greatest(-1e14, least(1e14, 10 * total)), 2) end as total_pnl,
      case when closed > 0 then round(smoothed_rate, 2) end as smoothed_win_rate,
      case when closed > 0 then round(greatest(0, least(100, smoothed_rate + 5 * smoothed_mean)), 2) end as performance_score
    from sums
  )
  update providers p set win_rate = f.win_rate, signal_accuracy = f.signal_accuracy, avg_return = f.avg_return,
    total_pnl = f.total_pnl, smoothed_win_rate = f.smoothed_win_rate, performance_score = f.performance_score
  from figures f
  where p.id = _provider_id and f is distinct from
    (p.win_rate, p.signal_accuracy, p.avg_return, p.total_pnl, p.smoothed_win_rate, p.performance_score)
$$;

-- A provider's standing, by what is held against them.
create function standing_of(p providers) returns text
language sql stable security definer set search_path = public, pg_temp as $$
  select case
    when is_banned(p.user_id) then 'suspended'
    when not exists (select from user_roles where user_id = p.user_id and role = 'provider') then 'visibility_restricted'
    when p.active_violation_count > 0 then 'under_review'
    else 'active'
  end
$$;

-- Stores the standing and what follows from it: lists leave out providers who aren't active, and those who are count as
-- verified once staff have approved their papers.
create function refresh_standing(_ids uuid[]) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform lock_providers(_ids); -- of two changes at once, the second then sees the first
  update providers p set enforcement_status = standing, is_active = works, is_verified = works and kyc_verified
  from (select id as whose, standing_of(o) as standing from providers o where id = any (_ids)) s
    cross join lateral (select standing in ('active', 'under_review') as works) w
  where id = whose and (enforcement_status, is_active, is_verified) is distinct from (standing, works, works and kyc_verified);
end $$;

create function follow_owner() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform refresh_standing(array(select id from providers where user_id = coalesce(new.user_id, old.user_id)));
  return null;
end $$;
create trigger follow_owner after insert or update of is_active on user_bans for each row execute function follow_owner();

-- Whose signals, streams and channels are in no list.
create function unlisted_providers() returns uuid[]
language sql stable security definer set search_path = public, pg_temp as $$
  select coalesce(array_agg(id), '{}') from providers where not is_active
$$;
grant execute on function unlisted_providers to anon, authenticated;
