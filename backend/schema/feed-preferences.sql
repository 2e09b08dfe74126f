-- Privacy switches of a user.
create table feed_preferences (
  user_id uuid primary key references auth.users on delete cascade,
  public_profile boolean default true,
  show_online_status boolean default true,
  show_trading_activity boolean default false,
  allow_direct_messages boolean default true,
  usage_analytics boolean default true,
  personalized_recs boolean default true,
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on feed_preferences for each row execute function touch_updated_at();

create policy read on feed_preferences for select to authenticated using (user_id = (select auth.uid()));
create policy insert on feed_preferences for insert to authenticated with check (user_id = (select auth.uid()));
create policy update on feed_preferences for update to authenticated using (user_id = (select auth.uid()));
