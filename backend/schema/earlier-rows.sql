-- What becomes of rows that an earlier version has left and that don't fit the present tables: runs in the old tables, before
-- their rows move into the new ones. Triggers are off. A column with another name gets it here; one that is gone, with values
-- in it, is dropped here, or no row moves. All of it runs at each change of the tables, also where it has been done before:
-- whoever brings a column back takes out the line that drops it.

-- Renames a column: select pg_temp.rename_column('providers', 'strategy', 'approach');
create or replace function pg_temp.rename_column(in_table text, earlier name, present name) returns void
language plpgsql as $$
declare names name[] := array(
  select attname from pg_attribute where attrelid = to_regclass(in_table) and attnum > 0 and not attisdropped);
begin
  if earlier = any (names) and present <> all (names) then
    execute format('alter table %s rename %I to %I', in_table, earlier, present);
  end if;
end $$;

-- Drops a column with all that is in it: select pg_temp.drop_column('providers', 'strategy');
create or replace function pg_temp.drop_column(in_table text, earlier name) returns void language plpgsql as $$
begin
  -- `cascade` also drops the old row rules and views that name it
  execute format('alter table if exists %s drop column if exists %I cascade', in_table, earlier);
end $$;

-- Columns are renamed here, since whatever follows uses their new names.

-- Before visits were noted, being seen in a chat was the only sign of one.
do $$
begin
  alter table profiles add column last_visit_at timestamptz;
  update profiles set last_visit_at = last_seen_at;
exception when duplicate_column then null;
end $$;

-- Rewards for inviting people weren't entered as earnings, and some versions had no table for these.
do $$
begin
  alter table referrals add column program_id uuid;
  create table if not exists provider_earnings
    (id uuid, user_id uuid, provider_id uuid, amount numeric, type text, created_at timestamptz);
  insert into provider_earnings (id, user_id, provider_id, amount, type, created_at)
    select r.id, referrer_id, p.id, reward_amount, 'referral', coalesce(converted_at, r.created_at)
    from referrals r left join providers p on user_id = referrer_id where reward_amount > 0;
exception when duplicate_column then null;
end $$;

-- Some feeds had sent 0 where they had no price.
delete from live_prices where least(close, high, low) <= 0;

-- Pictures and recordings that members had linked from other servers, which learn who looks at them.
do $$
declare c text[];
begin
  foreach c slice 1 in array '{{profiles, avatar_url}, {providers, avatar_url}, {chat_groups, avatar_url},
    {forum_categories, group_avatar_url}, {live_streams, recording_url}, {live_streams, thumbnail_url},
    {testimonials, photo_url}, {provider_tutorials, thumbnail_url}}'::text[] loop
    execute format('update %I set %I = null where %2$I !~ %L', c[1], c[2],
      '/storage/v1/object/public/|^https://lh\d\.googleusercontent\.com/');
  end loop;
end $$;

-- Channels that still have an earlier name or picture of their provider, and providers whose profiles lack what they
-- answered in their application.
update chat_groups g set name = p.name, avatar_url = p.avatar_url from providers p
  where p.id = g.provider_id and type = 'broadcast' and (g.name, g.avatar_url) is distinct from (p.name, p.avatar_url);
alter table providers add column if not exists uses_martingale boolean;
update providers p set
  uses_martingale = experience ~ '(?n)^Martingale/Grid: yes$',
  risk_profile = coalesce(risk_profile, case substring(experience from '(?n)^Risk/trade: (.*)%$')
    when '0.5-1' then 'conservative' when '1-2' then 'Moderate' when '2-3' then 'aggressive' when '3+' then 'aggressive' end),
  trading_style = coalesce(trading_style, case substring(experience from '(?n)^Strategy: (.*)$') when 'technical' then 'Technical analysis'
    when 'fundamental' then 'Fundamental analysis' when 'algo' then 'Algorithmic' when 'hybrid' then 'Hybrid' end),
  experience_years = coalesce(experience_years, substring(experience from '(?n)^Experience: (\d{1,2})')::integer)
from provider_applications a
where a.user_id = p.user_id and a.status = 'approved' and uses_martingale is null and experience ~ '(?n)^Martingale/Grid: (yes|no)$';

-- Groups that providers made belonged to nobody.
update forum_categories c set provider_id = p.id from providers p
  where p.user_id = created_by and provider_id is null and c.created_at > p.created_at;
-- Journals had no `result`, only a profit, which nobody knows where no prices come.
alter table trade_journal add column if not exists result text;
update trade_journal t set result = s.result from signals s where s.id = t.signal_id and num_nonnulls(t.result, t.pnl) = 0;

-- Links kept the password and names that somebody had typed for them.
alter table auth.one_time_tokens drop column if exists encrypted_password, drop column if exists raw_user_meta_data;

-- Sample accounts weren't marked. They are found by their password: the sample gives all of them the same one with the
-- same salt, which no two others share. The copy for resets is marked, too.
do $$
declare t text;
begin
  foreach t in array '{auth.users, "seed.\"auth.users\""}'::text[] loop
    continue when to_regclass(t) is null
      or exists (select from pg_attribute where attrelid = to_regclass(t) and attname = 'sample_password');
    execute format('alter table %s add column sample_password text', t);
    execute format('update %1$s set sample_password = encrypted_password where encrypted_password in (
      select encrypted_password from %1$s group by 1 having count(*) > 1)', t);
  end loop;
end $$;

-- Bans without an end were called temporary.
update user_bans set ban_type = 'permanent' where expires_at is null;
-- Bans that had run out were still active. They end here, or the engine would tell people of it now.
update user_bans set is_active = false where is_active and ban_type <> 'permanent' and expires_at < now() - interval '1 day';
-- The newsletter's list held an address in several spellings.
delete from email_subscribers s using email_subscribers o
  where lower(regexp_replace(s.email, '\s', '', 'g')) = lower(regexp_replace(o.email, '\s', '', 'g')) and s.ctid > o.ctid;
update email_subscribers set email = lower(regexp_replace(email, '\s', '', 'g'))
  where email <> lower(regexp_replace(email, '\s', '', 'g'));

-- `total_pnl` was 1e14, the most that there can be, where no profit was known.
update providers set total_pnl = null where total_pnl = 1e14;

-- Unsubscribing had a column of its own. Now it switches alerts by mail off.
do $$
begin
  insert into notification_preferences (user_id, email_enabled)
    select u.id, false from email_unsubscribes l join auth.users u on u.email = lower(l.email) where unsubscribed_at is not null
    on conflict (user_id) do update set email_enabled = false;
exception when undefined_column then null;
end $$;
select pg_temp.drop_column('email_unsubscribes', 'unsubscribed_at');
-- An escalated violation didn't count against its provider. Now it does for 30 days, and the engine works out where
-- they stand.
do $$
begin
  alter table provider_violations add column open_until timestamptz;
  update provider_violations set open_until = created_at + interval '30 days'
    where status = 'escalated' and created_at > now() - interval '30 days';
  update providers p set active_violation_count = active_violation_count + open
    from (select provider_id, count(open_until) as open from provider_violations group by 1) v where provider_id = p.id;
exception when duplicate_column then null;
end $$;

-- An approved appeal brought back what it contests unless staff said otherwise. Now it does so only if they say so.
alter table content_appeals add column if not exists restores_content boolean not null default true;
update content_appeals set restores_content = false where status = 'pending';
-- People could appeal several times against one decision. Only one appeal stays linked with it: the one that waits, or
-- else the latest.
update content_appeals a set moderation_item_id = null where status <> 'approved' and exists (
  select from content_appeals o where o.moderation_item_id = a.moderation_item_id and o.status <> 'approved'
    and (o.status = 'pending', o.created_at, o.id) > (a.status = 'pending', a.created_at, a.id));

-- It wasn't noted which answers of staff were seen, so all earlier ones count as seen.
do $$
begin
  alter table live_chat_messages add column reached_at timestamptz;
  update live_chat_messages set reached_at = created_at;
exception when duplicate_column then null;
end $$;

-- The keys of these letters contained an address, which a digest replaces.
update email_queue set idempotency_key = 'checklist-' || encode(sha256(convert_to(substr(idempotency_key, 11), 'UTF8')), 'hex')
  where idempotency_key like 'checklist-%@%';

-- Announced streams had a status of their own.
update live_streams set status = 'idle' where status = 'scheduled';
-- Earlier payments have no end of their own, which is worked out here. A plan that was over on another day than that of
-- a payment had been cancelled, and so had one that a cheaper payment followed: all that was paid by then ended with
-- it. Members whose plan doesn't fit their payments are marked as if it had just ended, and the engine gives them the
-- right one.
do $$
begin
  alter table crypto_payments add column paid_until timestamptz;

  create temporary table terms as
  select p.id, user_id, tier, array_position('{trader, pro, elite}', tier) as rank, confirmed_at,
    (month + months * interval '1 month' + (day - month)) at time zone 'UTC' as until,
    exists (select from refund_requests r where to_jsonb(r) ->> 'payment_id' = p.id::text and status = 'paid') as is_refunded
  from crypto_payments p,
    lateral (select case when plan ilike '%elite%' then 'elite' when plan ilike '%pro%' then 'pro' else 'trader' end,
      case when plan ~* 'yearly|annual' then 12 else 1 end, confirmed_at at time zone 'UTC') bought (tier, months, day),
    lateral (select date_trunc('month', day)) begun (month)
  where status = 'confirmed' and plan not like 'stream\_tip\_%' and to_jsonb(p) ->> 'kept_plan' is null;

  update terms t set until = least(until, cancelled_at) from (
    select user_id, max(at) as cancelled_at from (
      select user_id, subscription_expiry from profiles f where subscription_expiry <= now()
        and not exists (select from terms where user_id = f.user_id and until = subscription_expiry)
      union all
      select next.user_id, next.confirmed_at from terms next join terms t on t.user_id = next.user_id
        and t.rank > next.rank and t.confirmed_at < next.confirmed_at and t.until > next.confirmed_at
    ) cancelled (user_id, at) group by 1
  ) cancelled
  where cancelled.user_id = t.user_id and confirmed_at < cancelled_at;
  update crypto_payments p set paid_until = case when is_refunded then least(until, now()) else until end
    from terms t where t.id = p.id;

  update profiles f set is_premium = true, subscription_expiry = least(subscription_expiry, now())
  from (
    select distinct on (user_id) user_id, case when until > now() and not is_refunded then tier end as tier, until from terms
    order by user_id, until > now() and not is_refunded desc, rank desc, until desc
  ) best
  where best.user_id = f.user_id and subscription_tier <> 'free' and case when subscription_expiry <= now() then best.tier is not null
    else (best.tier, best.until) is distinct from (subscription_tier, subscription_expiry) and exists (
      select from terms where user_id = f.user_id and tier = subscription_tier and until >= subscription_expiry) end;

  update provider_subscriptions s set expires_at = until from (
    select user_id, provider_id, max(confirmed_at
      + case plan when 'yearly' then interval '1 year' when 'quarterly' then interval '3 months' else interval '1 month' end) as until
    from provider_subscription_payments where status = 'payment_confirmed' group by 1, 2
  ) paid where (paid.user_id, paid.provider_id) = (s.user_id, s.provider_id) and until > expires_at;
  drop table terms;
exception when duplicate_column then null;
end $$;

-- Somebody who had pressed "I've Sent the Payment" twice, and named a transfer only then, had two waiting payments: the
-- first one is given up. And somebody who had sent two transfers for one plan heard nothing when staff found only one
-- of them: the other is looked after again.
do $$
begin
  update crypto_payments p set status = 'failed'
    where status = 'pending' and transaction_hash is null and plan not like 'stream\_tip\_%'
      and not exists (select from payment_transactions where payment_id = p.id)
      and exists (select from crypto_payments where user_id = p.user_id and plan = p.plan and status = 'pending'
        and transaction_hash is not null and created_at > p.created_at);
  with missed as (
    update payment_transactions t set is_settled = false from crypto_payments p
    where p.id = t.payment_id and p.status = 'rejected' and p.transaction_hash is not null and is_settled
      and not exists (select from crypto_payments where transaction_hash = p.transaction_hash and id <> p.id
        and status not in ('rejected', 'failed'))
    returning t.*
  )
  insert into payment_recovery as r (id, payment_id, user_id, amount, currency, status, recovery_method, recovery_attempts,
      failure_reason, created_at)
    select gen_random_uuid(), payment_id, user_id, amount, currency, 'pending', 'manual_outreach', 0, failure_reason, created_at
    from missed
    on conflict (payment_id) do update set status = 'pending';
exception when undefined_column or undefined_table then null;
end $$;
