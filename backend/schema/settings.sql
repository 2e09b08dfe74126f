-- What staff can set for the whole platform.

create table platform_settings (
  key text primary key,
  value text,
  updated_at timestamptz not null default now(),
  updated_by uuid references auth.users on delete set null
);
insert into platform_settings (key, value) values
  ('platform_name', 'Vornacle'),
  ('platform_logo_url', null),
  ('default_currency', 'USD'),
  ('default_timezone', 'UTC'),
  ('default_user_role', 'follower'),
  ('maintenance_mode', 'false'),
  ('public_registration', 'true'),
  ('pricing_promo', null),
  ('min_payout_threshold', '10');

create policy read on platform_settings for select using (true);
create policy update on platform_settings for update to authenticated using ((select may('settings', 'edit')));

create table settings_change_history (
  id uuid primary key default gen_random_uuid(),
  setting_key text not null,
  previous_value text,
  new_value text,
  changed_by uuid default auth.uid() references auth.users on delete set null,
  created_at timestamptz not null default now()
);

create policy read on settings_change_history for select to authenticated using ((select may('settings', 'view')));

create function note_setting_change() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into settings_change_history (setting_key, previous_value, new_value) values (new.key, old.value, new.value);
  return null;
end $$;
create trigger note_setting_change after update on platform_settings for each row
  when (old.value is distinct from new.value) execute function note_setting_change();

create table integration_configs (
  id uuid primary key default gen_random_uuid(),
  integration_name text not null unique,
  integration_type text not null,
  -- Whoever may view settings reads it: keys and passwords belong in the store that the backend's own functions read.
  config jsonb default '{}' check (
    not config ?| '{password, secret_key, client_secret, access_token, webhook_secret, api_key}'
  ),
  is_connected boolean not null default false,
  connected_at timestamptz,
  connected_by uuid references auth.users on delete set null
);
insert into integration_configs (integration_name, integration_type) values
  ('exness', 'broker'),
  ('metatrader', 'broker'),
  ('ctrader', 'broker'),
  ('stripe', 'payment'),
  ('paypal', 'payment'),
  ('crypto', 'payment'),
  ('price_feed', 'data');

create policy read on integration_configs for select to authenticated using ((select may('settings', 'view')));
create policy update on integration_configs for update to authenticated using ((select may('settings', 'edit')));

create table workflow_settings (
  workflow_name text primary key,
  is_enabled boolean default false,
  config jsonb not null default '{}',
  updated_at timestamptz not null default now()
);
insert into workflow_settings (workflow_name, is_enabled) values
  ('myfxbook_verification', true),
  ('auto_reject_inactive', false),
  ('advance_on_doc_upload', false);

create policy read on workflow_settings for select to authenticated using (true);
create policy insert on workflow_settings for insert to authenticated with check ((select may('applications', 'edit')));
create policy update on workflow_settings for update to authenticated using ((select may('applications', 'edit')));

create table platform_configs (
  id uuid primary key default gen_random_uuid(),
  key text not null unique,
  value numeric not null,
  description text
);
insert into platform_configs (key, value, description) values
  ('platform_fee_standard', 30, 'Of what providers earn at first'),
  ('platform_fee_gold', 25, 'Of what gold providers earn'),
  ('platform_fee_platinum', 20, 'Of what platinum providers earn'),
  ('platform_fee_diamond', 15, 'Of what diamond providers earn');

create policy read on platform_configs for select to authenticated using ((select may('applications', 'view')));
