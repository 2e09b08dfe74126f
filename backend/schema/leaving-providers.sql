-- When a provider's account is deleted, so is what was theirs. What others still need stays: trades that they track,
-- and what they have paid for.

-- Ends open signals of a provider, `_most` or all, as if the provider did it at this moment. Says whether there may be
-- more.
create function end_signals(_provider uuid, _most integer default null) returns boolean
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  s signals;
  ended integer := 0;
begin
  for s in
    select * from signals where provider_id = _provider and status in ('pending', 'active') order by id limit _most for update
  loop
    if s.activated_at is null then
      update signals set status = 'cancelled', closed_at = now() where id = s.id returning * into s;
    else -- without a price the result stays open
      s := end_now(s);
      update signals set status = 'closed', closed_at = now(), result = s.result, exit_price = s.exit_price,
          fill_price = s.fill_price, pnl_percentage = s.pnl_percentage
        where id = s.id returning * into s;
    end if;
    perform alert_about_signal(s, s.status);
    ended := ended + 1;
  end loop;
  return ended >= _most;
end $$;

create function leave_record(_user_id uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare gone uuid := (select id from providers where user_id = _user_id);
begin
  if gone is null then return; end if;
  perform end_signals(gone);

  -- locked before the followers, as when somebody follows or leaves a provider: in another order the two could wait for
  -- each other
  perform from providers where id = gone for update;
  delete from provider_followers where provider_id = gone;
  delete from provider_broadcasts where provider_id = gone;
  delete from provider_tutorials where provider_id = gone;
  delete from provider_violations where provider_id = gone;
  delete from weekly_email_drafts where provider_id = gone;
  delete from live_streams where provider_id = gone;
  delete from chat_groups where provider_id = gone;
  update providers set user_id = null, name = 'Former provider', description = '', avatar_url = null, specializations = '{}',
      trading_style = null, risk_profile = null, experience_years = null, uses_martingale = null, kyc_verified = false,
      early_access_until = null
    where id = gone;
  perform refresh_standing(array[gone]);
end $$;

create function leave_record() returns trigger language plpgsql as $$
begin
  perform leave_record(old.id);
  return old;
end $$;
create trigger leave_record before delete on auth.users for each row execute function leave_record();
