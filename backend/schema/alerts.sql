-- Alerts: what has happened, who is told of it, and by which ways.

-- A path of this site. Browsers read "//example.com" and "/\example.com" as the address of another one.
create function is_in_app_path(link text) returns boolean language sql immutable as $$
  select link ~ '^/([^/\\[:cntrl:]][^\\[:cntrl:]]*)?$'
$$;
grant execute on function is_in_app_path to authenticated;

-- What the bell and its list show.
create table signal_alerts (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  signal_id uuid references signals on delete set null,
  alert_type text not null,
  message text,
  link text check (is_in_app_path(link)), -- where it leads when it isn't about a signal
  about text[] not null default '{}', -- the tables that a notice is about
  is_read boolean not null default false,
  clicked_at timestamptz,
  created_at timestamptz not null default now()
);
create index on signal_alerts (user_id, created_at desc);

create policy read on signal_alerts for select to authenticated using (user_id = (select auth.uid()));
create policy update on signal_alerts for update to authenticated using (user_id = (select auth.uid()));
create trigger a_guard before update on signal_alerts for each row execute function guard('', 'only', 'is_read', 'clicked_at');

create table signal_alert_preferences (
  user_id uuid primary key references auth.users on delete cascade,
  near_entry_alerts boolean not null default true,
  triggered_alerts boolean not null default true,
  break_even_alerts boolean not null default true,
  tp_sl_alerts boolean not null default true,
  expired_alerts boolean not null default false,
  webhook_url text,
  webhook_secret text,
  custom_filters jsonb default '{}',
  updated_at timestamptz not null default now()
);

create policy read on signal_alert_preferences for select to authenticated using (user_id = (select auth.uid()));
create policy insert on signal_alert_preferences for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on signal_alert_preferences for update to authenticated using (user_id = (select auth.uid()));

-- What people are to be told of: one row, however many they are. The engine tells them step by step.
create table alert_events (
  id bigint generated always as identity primary key,
  kind text not null,
  title text, -- a notice's title, or the name of the provider who wrote the message
  message text not null,
  link text,
  about text[] not null default '{}',
  signal_id uuid references signals on delete cascade,
  -- all who follow or pay for this provider are told, while the provider is active
  provider_id uuid references providers on delete cascade,
  watchers uuid[] not null default '{}', -- and so are these people
  user_id uuid references auth.users on delete cascade, -- or only this person is told, since it concerns nobody else
  created_at timestamptz not null default now(),
  -- the last one who was told: people are told in the order of their ids
  told_until uuid not null default '00000000-0000-0000-0000-000000000000',
  is_told boolean not null default false
);
create index on alert_events ((kind <> 'signal_new'), id) where not is_told;
-- A signal begins and ends once: an engine that restarts or looks twice tells nobody a second time.
create unique index on alert_events (signal_id, kind) where kind <> 'signal_modified';

-- Alerts still to be sent by mail or to a webhook. A row is deleted once it was sent.
create table alerts_to_send (
  event_id bigint not null references alert_events on delete cascade,
  user_id uuid not null references auth.users on delete cascade,
  way text not null,
  created_at timestamptz not null default now(),
  tries integer not null default 0,
  try_at timestamptz not null default now(),
  primary key (way, user_id, event_id)
);
create index on alerts_to_send (way, created_at);

-- The kinds of alerts that people can choose. `switch` decides whether somebody is told at all, and `is_paid` kinds
-- need a paid plan. For a way such as mail to be used, one of the `types` of notice has to be switched on for it, or
-- the way as a whole where there are no types. `webhook` is the kind's name for webhooks. A kind that isn't listed
-- answers a step of somebody's own, such as a payment, or decides about their account: it is mailed whatever their
-- switches say.
create function alert_kinds() returns table (kind text, switch text, is_paid boolean, types text[], webhook text)
language sql immutable as $$
  values
    -- webhooks hear of market orders alone, which are live at once
    ('signal_new', null, false, '{new_signals}'::text[], 'triggered'),
    ('signal_near_entry', 'near_entry_alerts', true, '{trade_executions,priority_near_entry}', 'near_entry'),
    ('signal_activated', 'triggered_alerts', false, '{trade_executions,priority_triggered}', 'triggered'),
    ('signal_win', 'tp_sl_alerts', false, '{trade_executions}', 'tp_hit'),
    ('signal_loss', 'tp_sl_alerts', false, '{trade_executions}', 'sl_hit'),
    ('signal_break_even', 'break_even_alerts', true, '{trade_executions,priority_break_even}', null),
    ('signal_expired', 'expired_alerts', false, '{trade_executions}', null),
    ('signal_modified', null, false, '{trade_executions}', null),
    ('signal_closed', null, false, '{trade_executions}', null),
    ('signal_cancelled', null, false, '{trade_executions}', null),
    ('signal_deleted', null, false, '{trade_executions}', null),
    ('provider_broadcast', null, false, '{provider_updates}', null),
    ('price_alert', null, false, '{}', null),
    ('role', null, false, '{account_activity}', null),
    ('tip_confirmed', null, false, '{account_activity}', null),
    ('referral_reward', null, false, '{account_activity}', null)
$$;

-- An alert to many people has to be of a listed kind: otherwise nobody could switch it off.
create function refuse_unlisted_kind() returns trigger language plpgsql as $$
begin
  if not exists (select from alert_kinds() where kind = new.kind) then
    raise exception 'alert_kinds() doesn''t say who wants to be told of "%"', new.kind;
  end if;
  return new;
end $$;
create trigger refuse_unlisted_kind before insert on alert_events for each row when (new.user_id is null)
  execute function refuse_unlisted_kind();

-- The switches of somebody who has never changed one; pages show the same.
create function first_switches(of_table regclass) returns jsonb language sql stable as $$
  select jsonb_object_agg(attname, pg_get_expr(adbin, adrelid)::boolean)
  from pg_attrdef join pg_attribute on (attrelid, attnum) = (adrelid, adnum)
  where adrelid = of_table and atttypid = 'boolean'::regtype
$$;

-- The next `_most` people to be told of an event, in the order of their ids, and the ways by which each is told.
-- Somebody without any way is told nothing; only what concerns them alone still lies in their list, marked as read.
--
-- A new way that has switches of its own, such as "push", is one more word beside "email". One that is set up
-- elsewhere, such as "webhook", is one more line beside it. Alerts that leave by it wait in `alerts_to_send` until
-- something sends them.
create function told_of(e alert_events, _most integer) returns table (user_id uuid, ways text[])
language sql stable security definer rows 100 set search_path = public, pg_temp as $$
  with listed as (select id from providers where id = e.provider_id and is_active),
  audience as materialized (
    select * from (
      select e.user_id
      union select unnest(e.watchers)
      union (select user_id from provider_followers where provider_id = (select id from listed) and user_id > e.told_until
        order by user_id limit _most)
      union select user_id from provider_subscriptions
        where provider_id = (select id from listed) and is_paid_for(status, expires_at)
    ) people (id)
    where id > e.told_until and id is distinct from (select p.user_id from providers p where p.id = e.provider_id)
    order by id limit _most
  )
  select a.id, case
    when k.is_paid and plan = 'free' or not (switches ->> k.switch)::boolean then '{}'
    when k.kind = 'signal_near_entry' and (select is_premium from signals where id = e.signal_id)
      -- the market's price at that moment would give the hidden entry away
      and e.provider_id <> all (providers_subscribed_by(a.id)) then '{}'
    else array(
      select case when way = 'email' and k.kind is null then 'letter' else way end from unnest('{in_app,email}'::text[]) way
      where (way = 'in_app' or may_be_written_to)
        and (way = 'email' and k.kind is null or (switches ->> (way || '_enabled'))::boolean and (k.types = '{}' or exists (
          select from unnest(coalesce(k.types, '{account_activity}')) type
          where (switches ->> (type || '_' || way))::boolean and (plan <> 'free' or type not like 'priority%'))))
      union all
      select 'webhook' where k.webhook is not null and plan = 'elite' and w.webhook_url is not null and not is_banned(a.id)
        and (k.kind <> 'signal_new'
          or w.triggered_alerts and (select activated_at = created_at from signals where id = e.signal_id))
        and passes_filters(w.custom_filters, e.signal_id))
    end
  from audience a
    join auth.users u using (id)
    left join profiles p on p.user_id = a.id
    left join signal_alert_preferences w on w.user_id = a.id
    left join notification_preferences n on n.user_id = a.id
    left join alert_kinds() k on k.kind = e.kind
    cross join lateral (
      select running_plan(p.subscription_tier, p.subscription_expiry) as plan,
        coalesce(to_jsonb(w), (select first_switches('signal_alert_preferences')))
          || coalesce(to_jsonb(n), (select first_switches('notification_preferences'))) as switches,
        u.email_confirmed_at is not null and case
          when e.user_id is null then not is_banned(a.id)
          -- These decisions are mailed in letters of their own, and somebody who has just caused the notice on a page
          -- needs no mail.
          else not e.about && '{kyc_submissions,refund_requests}' and auth.uid() is distinct from a.id
        end as may_be_written_to
      offset 0
    ) person
$$;

-- Tells the next people of an event, and marks it as told once none are left.
create function tell(e alert_events) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare last uuid;
begin
  with told as materialized (
    select t.* from told_of(e, 500) t join auth.users u on u.id = t.user_id
    order by t.user_id for key share of u -- leaves out accounts that are just being deleted
  ), shown as (
    insert into signal_alerts (user_id, signal_id, alert_type, message, link, about, is_read, created_at)
    select user_id, e.signal_id, e.kind, concat_ws(': ', e.title, e.message), e.link, e.about, 'in_app' <> all (ways), e.created_at
    from told where 'in_app' = any (ways) or e.user_id is not null
  ), sent as (
    insert into alerts_to_send (event_id, user_id, way)
    select e.id, user_id, way from told, unnest(ways) way where way <> 'in_app'
  )
  select user_id into last from told order by 1 desc limit 1;
  update alert_events set told_until = coalesce(last, told_until), is_told = last is null or user_id is not null where id = e.id;
end $$;

-- One step of the engine, short enough for others to come in between.
create function tell_some(_event bigint) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare e alert_events;
begin
  -- Locks the signal before its event, as deleting a signal does: in another order the two could wait for each other.
  perform from signals where id = (select signal_id from alert_events where id = _event) for key share;
  select * into e from alert_events where id = _event and not is_told for no key update;
  if found then perform tell(e); end if;
end $$;

-- Notes what has become of a signal, in the words that all ways use. They hold nothing that a premium signal hides.
create function alert_about_signal(s signals, _what text) returns void
language sql security definer set search_path = public, pg_temp as $$
  insert into alert_events (kind, message, signal_id, provider_id, watchers)
  select 'signal_' || _what,
    format(case _what
        when 'new' then '%s: New signal %s %s'
        when 'near_entry' then '%s: %s %s is near its entry'
        when 'activated' then '%s: %s %s was activated'
        when 'win' then '%s: %s %s reached its target'
        when 'loss' then '%s: %s %s hit its stop loss'
        when 'break_even' then '%s: %s %s closed at break-even'
        when 'closed' then '%s: %s %s closed'
        when 'expired' then '%s: %s %s has expired'
        else '%s: %s %s was ' || _what
      end, name, s.asset, upper(s.direction))
      || case when s.status = 'closed' and s.activated_at is not null then coalesce(
        ', ' || to_char(s.pnl_percentage, 'FMSG999999990.00 %'),
        case _what when 'closed' then ', ' || replace(s.result, '_', '-') end, '') else '' end,
    case when _what <> 'deleted' then s.id end, id,
    array(select user_id from bookmarks where signal_id = s.id union select user_id from copied_signals where signal_id = s.id)
  from providers where id = s.provider_id
  on conflict do nothing
$$;
