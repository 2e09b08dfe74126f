-- How the platform itself is running.

create table evaluation_cycles (
  id uuid primary key default gen_random_uuid(),
  started_at timestamptz not null default now(),
  mode text not null default 'live',
  signals_checked integer,
  signals_activated integer,
  signals_closed_tp integer,
  signals_closed_sl integer,
  signals_invalid_entry integer,
  signals_skipped_market_closed integer,
  signals_expired integer,
  source_failures integer,
  execution_ms integer
);
create index on evaluation_cycles (started_at desc);

create policy read on evaluation_cycles for select to authenticated using ((select may('settings', 'view')));

create table signal_dispatch_failures (
  id uuid primary key default gen_random_uuid(),
  signal_id uuid references signals on delete set null,
  destination text not null,
  attempt_count integer not null default 1,
  last_error text,
  created_at timestamptz not null default now(),
  replayed_at timestamptz,
  replayed_by uuid references auth.users on delete set null
);

create policy read on signal_dispatch_failures for select to authenticated using ((select may('settings', 'view')));
create policy update on signal_dispatch_failures for update to authenticated using ((select may('settings', 'edit')));
create trigger a_guard before update on signal_dispatch_failures for each row
  execute function guard('', 'only', 'replayed_at', 'replayed_by');

-- Outbox of the mails that functions send; mails with one-time links belong to the sign-in service.
create table email_queue (
  id uuid primary key default gen_random_uuid(),
  recipient text not null,
  template text not null,
  payload jsonb not null default '{}',
  idempotency_key text unique,
  status text not null default 'pending',
  created_at timestamptz not null default now(),
  try_at timestamptz not null default now(),
  sent_at timestamptz,
  -- whose request has caused the mail, as a digest
  household text not null default coalesce(current_setting('request.household', true), '')
);
create index on email_queue (created_at) where status = 'pending' and template = 'alerts';
create index on email_queue (created_at) where status = 'pending' and template <> 'alerts';
create index on email_queue (created_at) where recipient <> ''; -- finds mails whose text and address are old enough to be removed
create index on email_queue (recipient) where recipient <> '';

create policy read on email_queue for select to authenticated using ((select may('settings', 'view')));
-- Staff see that a mail was sent, but not what it says.
select hide('email_queue', '{payload}', unless => 'false');

-- Mails that the post office still has to send. Text messages are left out, and so are mails that are older than the
-- links in them; only support tickets are sent however old they are.
create view auth.waiting_letters as
  select 'auth.outbox' as box, id::text, recipient, kind, link, null::jsonb as payload, at as written_at, try_at, household
  from auth.outbox where status = 'pending' and at > now() - interval '1 day' and recipient like '%@%'
  union all
  select 'email_queue', id::text, recipient, template, null, payload, created_at, try_at, household
  from email_queue
  where status = 'pending' and (created_at > now() - interval '1 day' or template = 'support-ticket');
grant select on auth.waiting_letters to service_role;

-- Entries of a queue at which a job has failed, and why. It tries them again later, and goes on with the others.
create table set_aside (
  queue text not null,
  entry text not null,
  reason text not null,
  since timestamptz not null default now(),
  try_at timestamptz not null,
  primary key (queue, entry)
);

create table system_alerts (
  id uuid primary key default gen_random_uuid(),
  title text not null,
  description text,
  error_code text,
  severity text not null default 'medium',
  status text not null default 'new',
  resolved_at timestamptz,
  resolved_by uuid references auth.users on delete set null,
  resolution_notes text,
  created_at timestamptz not null default now()
);
create index on system_alerts (created_at desc);

-- Staff who may view settings see the alert about missing prices, which the engine's page shows.
create policy read on system_alerts for select to authenticated
  using ((select may('reports', 'view')) or error_code = 'PRICE_FEED_SILENT' and (select may('settings', 'view')));
create policy update on system_alerts for update to authenticated using ((select may('reports', 'edit')));

create function note_error() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into system_analytics (metric_type, metric_name, metadata)
    values ('error_monitoring', lower(coalesce(new.error_code, 'system_alert')), jsonb_build_object('alert', left(new.title, 300)));
  return null;
end $$;
create trigger note_error after insert on system_alerts for each row execute function note_error();
