-- The user's trading terminal: its reports, its orders and its keys. All of it is written by the backend.

create table ea_account_snapshots (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  account_login text not null,
  account_server text not null,
  platform text,
  balance numeric not null,
  equity numeric not null,
  margin_used numeric,
  free_margin numeric,
  margin_level numeric,
  leverage integer,
  currency text not null default 'USD',
  open_positions_count integer not null default 0,
  snapshot_at timestamptz not null default now()
);
create index on ea_account_snapshots (user_id, snapshot_at desc);

create policy read on ea_account_snapshots for select to authenticated using (user_id = (select auth.uid()));

create table ea_trade_commands (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  signal_id uuid references signals on delete set null,
  provider_id uuid references providers on delete set null,
  command_type text not null,
  symbol text not null,
  volume numeric,
  entry_price numeric,
  stop_loss numeric,
  take_profit numeric,
  status text not null default 'pending',
  created_at timestamptz not null default now(),
  executed_at timestamptz,
  fill_price numeric,
  fill_slippage numeric,
  ticket_id text,
  error_message text,
  risk_percentage numeric,
  account_balance_at_open numeric
);
create index on ea_trade_commands (user_id, created_at desc);

create policy read on ea_trade_commands for select to authenticated using (user_id = (select auth.uid()));

create table ea_api_keys (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  key_hash text not null unique,
  key_prefix text not null,
  label text not null,
  permissions text[] not null default '{}',
  is_active boolean not null default true,
  last_used_at timestamptz,
  created_at timestamptz not null default now()
);
create trigger limit_live_keys after insert on ea_api_keys for each row execute function limit_live_keys();

create policy read on ea_api_keys for select to authenticated using (user_id = (select auth.uid()));
-- Not even its owner reads the digest of a key.
select hide('ea_api_keys', '{key_hash}', unless => 'false');
