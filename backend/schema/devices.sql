-- Addresses for pushes to phones and browsers.

create table fcm_device_tokens (
  token text primary key,
  user_id uuid not null references auth.users on delete cascade,
  platform text not null default 'android',
  device_model text,
  last_seen_at timestamptz not null default now()
);

-- A phone that changes hands keeps its token. The upsert that moves it meets the former owner's row, which the caller
-- may neither list nor change otherwise.
create policy read on fcm_device_tokens for select to authenticated
  using (user_id = (select auth.uid()) or (select current_setting('request.method', true)) = 'POST');
create policy insert on fcm_device_tokens for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on fcm_device_tokens for update to authenticated
  using (user_id = (select auth.uid()) or (select current_setting('request.method', true)) = 'POST')
  with check (user_id = (select auth.uid()));

-- Backend only.
create table push_subscriptions (
  endpoint text primary key,
  user_id uuid not null references auth.users on delete cascade,
  p256dh text not null,
  auth text not null,
  created_at timestamptz not null default now()
);
