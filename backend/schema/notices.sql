-- Notices to a user, the prices that a user watches, and the ways by which they want to be told.

-- Each decision about somebody writes them a notice. Their open pages then read the tables anew that it is `about`, and
-- those that triggers change along with them: a trigger need only name its own table.
create table notifications (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  type text not null,
  title text not null,
  message text not null,
  link text,
  about text[] not null default '{}',
  created_at timestamptz not null default now()
);
create index on notifications (user_id, created_at desc);

create policy read on notifications for select to authenticated using (user_id = (select auth.uid()));
create policy insert on notifications for insert to authenticated
  with check (user_id = (select auth.uid()) or (select may_any('{payments, payouts, transactions}', 'edit')));

-- The bell and its list show alerts, so that every notice becomes one, at once.
create function alert_about_notice() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare noted alert_events;
begin
  insert into alert_events (kind, title, message, link, about, user_id, created_at)
    values (new.type, new.title, new.message, case when is_in_app_path(new.link) then new.link end, new.about,
      new.user_id, new.created_at)
    returning * into noted;
  perform tell(noted);
  return null;
end $$;
create trigger alert_about_notice after insert on notifications for each row execute function alert_about_notice();

-- The first save sends only the switches that were touched, so all have defaults.
create table notification_preferences (
  user_id uuid primary key references auth.users on delete cascade,
  email_enabled boolean not null default true,
  sms_enabled boolean not null default false,
  in_app_enabled boolean not null default true,
  push_enabled boolean not null default false,
  new_signals_email boolean not null default true,
  new_signals_sms boolean not null default false,
  new_signals_in_app boolean not null default true,
  new_signals_push boolean not null default false,
  provider_updates_email boolean not null default true,
  provider_updates_sms boolean not null default false,
  provider_updates_in_app boolean not null default true,
  provider_updates_push boolean not null default false,
  trade_executions_email boolean not null default true,
  trade_executions_sms boolean not null default false,
  trade_executions_in_app boolean not null default true,
  trade_executions_push boolean not null default false,
  account_activity_email boolean not null default true,
  account_activity_sms boolean not null default false,
  account_activity_in_app boolean not null default true,
  account_activity_push boolean not null default false,
  priority_near_entry_email boolean not null default false,
  priority_near_entry_sms boolean not null default false,
  priority_near_entry_in_app boolean not null default false,
  priority_near_entry_push boolean not null default false,
  priority_triggered_email boolean not null default false,
  priority_triggered_sms boolean not null default false,
  priority_triggered_in_app boolean not null default false,
  priority_triggered_push boolean not null default false,
  priority_break_even_email boolean not null default false,
  priority_break_even_sms boolean not null default false,
  priority_break_even_in_app boolean not null default false,
  priority_break_even_push boolean not null default false
);

create policy read on notification_preferences for select to authenticated using (user_id = (select auth.uid()));
create policy insert on notification_preferences for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on notification_preferences for update to authenticated using (user_id = (select auth.uid()));

create table price_alerts (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  asset text not null check (char_length(asset) <= 100),
  target_price numeric not null,
  direction text not null,
  is_enabled boolean not null default true,
  is_triggered boolean not null default false,
  triggered_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on price_alerts for select to authenticated using (user_id = (select auth.uid()));
create policy insert on price_alerts for insert to authenticated
  with check (user_id = (select auth.uid()) and not is_triggered and triggered_at is null);
create policy update on price_alerts for update to authenticated using (user_id = (select auth.uid()));
create policy delete on price_alerts for delete to authenticated using (user_id = (select auth.uid()));
create trigger a_guard before update on price_alerts for each row execute function guard('', 'only', 'is_enabled');

-- The engine compares all waiting alerts with every price, and many thousand of one user would delay everybody's. This
-- counts the user's own alone, since callers see no others.
create function limit_price_alerts() returns trigger language plpgsql as $$
begin
  if is_backend() then return null; end if;
  perform from profiles where user_id = auth.uid() for no key update; -- those that come at once are counted one after another
  if (select count(*) from price_alerts where not is_triggered) > 200 then
    raise exception 'You can have 200 price alerts at once';
  end if;
  return null;
end $$;
create trigger limit_price_alerts after insert on price_alerts for each statement execute function limit_price_alerts();

create function tell_price_alert() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about)
  values (new.user_id, 'price_alert', 'Price alert',
    format('%s has %s %s', new.asset, case new.direction when 'above' then 'risen to' else 'fallen to' end,
      trim_scale(new.target_price)),
    '/alert-settings', array[tg_table_name]);
  return null;
end $$;
create trigger tell_price_alert after update on price_alerts for each row
  when (new.is_triggered and not old.is_triggered) execute function tell_price_alert();

create table announcement_reads (
  user_id uuid not null references auth.users on delete cascade,
  announcement_id uuid not null references announcements on delete cascade,
  read_at timestamptz not null default now(),
  primary key (user_id, announcement_id)
);

create policy read on announcement_reads for select to authenticated using (user_id = (select auth.uid()));
create policy insert on announcement_reads for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on announcement_reads for update to authenticated using (user_id = (select auth.uid()));
