-- What providers send and teach besides signals.

create table provider_broadcasts (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  title text not null check (char_length(title) between 1 and 100),
  content text not null check (char_length(content) between 1 and 1000),
  broadcast_type text not null default 'trade_update',
  signal_id uuid references signals on delete set null,
  created_at timestamptz not null default now()
);

create policy read on provider_broadcasts for select to authenticated using (provider_id = (select my_provider()));
create policy insert on provider_broadcasts for insert to authenticated with check (provider_id = (select my_provider()));

create trigger date_row before insert on provider_broadcasts for each row execute function date_row();

-- The text follows the provider's name in a single line: in the list of alerts, a line of its own could pass for one of
-- ours.
create function deliver_broadcast() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into alert_events (kind, title, message, link, provider_id, created_at)
  select 'provider_broadcast', name, regexp_replace(format('%s – %s', new.title, new.content), '\s+', ' ', 'g'),
    coalesce('/signals/' || new.signal_id, '/provider/' || id), id, new.created_at
  from providers where id = new.provider_id;
  return null;
end $$;
create trigger deliver_broadcast after insert on provider_broadcasts for each row execute function deliver_broadcast();

create table weekly_email_drafts (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  week_start date not null,
  week_end date not null,
  status text not null default 'pending',
  total_signals integer not null default 0,
  win_rate numeric,
  wins integer not null default 0,
  losses integer not null default 0,
  total_pnl numeric not null default 0,
  best_trade_asset text,
  best_trade_pnl numeric,
  worst_trade_asset text,
  worst_trade_pnl numeric,
  provider_commentary text,
  auto_send_at timestamptz,
  sent_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (provider_id, week_start)
);

create policy read on weekly_email_drafts for select to authenticated using (provider_id = (select my_provider()));
-- only the backend writes "sent", for mails that went out
create policy update on weekly_email_drafts for update to authenticated
  using (provider_id = (select my_provider()) and status <> 'sent')
  with check (provider_id = (select my_provider()) and status <> 'sent');
create trigger a_guard before update on weekly_email_drafts for each row
  execute function guard('', 'only', 'provider_commentary', 'status', 'updated_at');

-- Drafts a report for each provider who has closed signals on these days, counted by UTC. No day is reported twice, also
-- where a clock was wrong for a while.
create function draft_weekly_reports(_first date, _last date, _send_at timestamptz) returns void language sql as $$
  insert into weekly_email_drafts (provider_id, week_start, week_end, auto_send_at, total_signals, wins, losses, win_rate,
    total_pnl, best_trade_asset, best_trade_pnl, worst_trade_asset, worst_trade_pnl)
  select provider_id, _first, _last, _send_at, count(*), count(*) filter (where result = 'win'),
    count(*) filter (where result = 'loss'), round(count(*) filter (where result = 'win') * 100.0 / count(*), 1),
    round(coalesce(sum(pnl_percentage), 0), 2),
    (array_agg(asset order by pnl_percentage desc) filter (where pnl_percentage is not null))[1], max(pnl_percentage),
    (array_agg(asset order by pnl_percentage) filter (where pnl_percentage is not null))[1], min(pnl_percentage)
  from signals s
  where is_on_record(status, result, activated_at, is_unproven)
    and closed_at >= _first::timestamp at time zone 'utc' and closed_at < (_last + 1)::timestamp at time zone 'utc'
    and exists (select from providers where id = s.provider_id and is_active)
    and not exists (select from weekly_email_drafts d where d.provider_id = s.provider_id and week_end >= _first)
  group by provider_id
  on conflict do nothing -- another backend was faster
$$;

create table provider_tutorials (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  title text not null,
  description text not null default '',
  video_url text not null,
  thumbnail_url text,
  category text not null default 'general',
  is_published boolean not null default false,
  view_count integer not null default 0,
  duration integer,
  created_at timestamptz not null default now()
);

create policy read on provider_tutorials for select to authenticated
  using (is_published or provider_id = (select my_provider()));
create policy insert on provider_tutorials for insert to authenticated with check (provider_id = (select my_provider()));
grant insert (id, provider_id, title, description, video_url, thumbnail_url, category, is_published)
  on provider_tutorials to authenticated;
create policy update on provider_tutorials for update to authenticated using (provider_id = (select my_provider()));
create policy delete on provider_tutorials for delete to authenticated using (provider_id = (select my_provider()));
create trigger a_guard before update on provider_tutorials for each row execute function guard('', 'not', 'view_count', 'duration');
create trigger keep_own_files before insert or update of video_url, thumbnail_url on provider_tutorials for each row
  execute function keep_own_files('video_url', 'thumbnail_url');
