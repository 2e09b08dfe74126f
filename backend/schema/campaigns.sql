-- Campaigns, codes, tests and programs of the growth staff.

create table campaigns (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  description text,
  type text not null default 'discount',
  status text not null default 'draft',
  target_audience text,
  discount_type text,
  discount_value numeric,
  min_purchase numeric default 0,
  start_date date,
  end_date date,
  max_uses integer,
  current_uses integer default 0,
  created_by uuid references auth.users on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on campaigns for each row execute function touch_updated_at();

create policy read on campaigns for select to authenticated using ((select may('campaigns', 'view')));
create policy insert on campaigns for insert to authenticated with check ((select may('campaigns', 'edit')));
create policy update on campaigns for update to authenticated using ((select may('campaigns', 'edit')));
create policy delete on campaigns for delete to authenticated using ((select may('campaigns', 'delete')));

create table discount_codes (
  id uuid primary key default gen_random_uuid(),
  code text not null unique,
  description text,
  discount_type text not null,
  discount_value numeric not null,
  min_purchase numeric not null default 0,
  max_uses integer,
  current_uses integer not null default 0,
  valid_until date,
  is_active boolean not null default true,
  campaign_id uuid references campaigns on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on discount_codes for each row execute function touch_updated_at();

create policy read on discount_codes for select to authenticated using ((select may('campaigns', 'view')));
create policy insert on discount_codes for insert to authenticated with check ((select may('campaigns', 'edit')));
create policy update on discount_codes for update to authenticated using ((select may('campaigns', 'edit')));

create table ab_tests (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  description text,
  test_type text not null,
  status text not null default 'draft',
  scheduled_at timestamptz,
  created_by uuid references auth.users on delete set null,
  created_at timestamptz not null default now()
);

create policy read on ab_tests for select to authenticated using ((select may('campaigns', 'view')));
create policy insert on ab_tests for insert to authenticated with check ((select may('campaigns', 'edit')));
create policy update on ab_tests for update to authenticated using ((select may('campaigns', 'edit')));
-- the right to edit is enough: a page that couldn't store a test's variants deletes the test again
create policy delete on ab_tests for delete to authenticated using ((select may('campaigns', 'edit')));

create table ab_test_variants (
  id uuid primary key default gen_random_uuid(),
  test_id uuid not null references ab_tests on delete cascade,
  name text not null default '',
  description text,
  traffic_percentage integer not null default 50,
  ctr numeric
);

create policy read on ab_test_variants for select to authenticated using ((select may('campaigns', 'view')));
create policy insert on ab_test_variants for insert to authenticated with check ((select may('campaigns', 'edit')));

create table campaign_events (
  id uuid primary key default gen_random_uuid(),
  campaign_id uuid references campaigns on delete set null,
  variant_id uuid references ab_test_variants on delete set null,
  user_id uuid references auth.users on delete set null,
  event_type text not null,
  revenue_amount numeric,
  discount_amount numeric,
  created_at timestamptz not null default now()
);
create index on campaign_events (created_at desc);

create policy read on campaign_events for select to authenticated using ((select may('campaigns', 'view')));

-- What came of campaigns since then, by "day" (of UTC), "campaign" or "variant" (by its name), the earliest first. It
-- is counted here because each time that an offer is shown is a row. `sales` is the revenue of conversions alone, and
-- `granted` the discounts of conversions and redemptions.
create function campaign_results(split text, since timestamptz default '-infinity')
returns table (part text, events bigint, impressions bigint, clicks bigint, conversions bigint,
  revenue numeric, sales numeric, discount numeric, granted numeric)
language sql stable as $$
  with parted as (
    select e.*, case split
      when 'day' then to_char(e.created_at at time zone 'UTC', 'YYYY-MM-DD')
      when 'campaign' then e.campaign_id::text
      when 'variant' then v.name
    end as part
    from campaign_events e left join ab_test_variants v on v.id = e.variant_id
    where e.created_at >= since
  )
  select part, count(*),
    count(*) filter (where event_type = 'impression'),
    count(*) filter (where event_type = 'click'),
    count(*) filter (where event_type = 'conversion'),
    coalesce(sum(revenue_amount), 0),
    coalesce(sum(revenue_amount) filter (where event_type = 'conversion'), 0),
    coalesce(sum(discount_amount), 0),
    coalesce(sum(discount_amount) filter (where event_type in ('conversion', 'redemption')), 0)
  from parted where part is not null group by part order by min(created_at)
$$;
grant execute on function campaign_results to authenticated;

-- Users in the paywall experiment.
create table signal_card_experiment_assignments (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
  variant text not null,
  device_type text,
  assigned_at timestamptz not null default now()
);

create policy read on signal_card_experiment_assignments for select to authenticated
  using ((select may('campaigns', 'view')));

create table signal_card_experiment_events (
  id uuid primary key default gen_random_uuid(),
  assignment_id uuid not null references signal_card_experiment_assignments on delete cascade,
  event_type text not null,
  created_at timestamptz not null default now()
);

create policy read on signal_card_experiment_events for select to authenticated
  using ((select may('campaigns', 'view')));
