-- What happens on the platform, for the console's figures.

create table system_analytics (
  id uuid primary key default gen_random_uuid(),
  metric_type text not null,
  metric_name text not null,
  metric_value numeric not null default 1,
  metadata jsonb check (octet_length(metadata::text) <= 5000), -- anybody can write this, and staff list hundreds of rows
  user_id uuid references auth.users on delete set null,
  created_at timestamptz not null default now()
);
create index on system_analytics (created_at desc);

create policy read on system_analytics for select to authenticated using ((select may('analytics', 'view')));

-- Whether somebody may be counted, which they can forbid in their privacy settings.
create function may_count(who uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select not exists (select from feed_preferences where user_id = who and not usage_analytics)
$$;

create function log_analytics_event(
  _metric_type text, _metric_name text, _metric_value numeric default 1, _metadata jsonb default null
) returns void
language sql security definer set search_path = public, pg_temp as $$
  insert into system_analytics (metric_type, metric_name, metric_value, metadata, user_id)
    select _metric_type, _metric_name, coalesce(_metric_value, 1), _metadata, auth.uid()
    where may_count(auth.uid())
$$;
grant execute on function log_analytics_event to anon, authenticated;

create function note_registration() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into system_analytics (metric_type, metric_name, user_id) values ('user_activity', 'user_registered', new.user_id);
  return null;
end $$;
create trigger note_registration after insert on profiles for each row execute function note_registration();

create function note_sign_in() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into system_analytics (metric_type, metric_name, user_id)
    select 'user_activity', 'user_signed_in', new.user_id
    where may_count(new.user_id);
  return null;
end $$;
create trigger note_sign_in after insert on auth.sessions for each row execute function note_sign_in();

-- Each renewal of a session counts as a visit: an open page renews its session every hour.
create function note_visit() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update profiles p set last_visit_at = case when may_count(p.user_id) then now() end
    from auth.sessions s where s.id = new.session_id and p.user_id = s.user_id;
  return null;
end $$;
create trigger note_visit after insert on auth.refresh_tokens for each row execute function note_visit();

create function note_publication() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into system_analytics (metric_type, metric_name, metadata, user_id)
    select 'content_metrics', 'signal_published', jsonb_build_object('signal_id', new.id, 'asset', new.asset), user_id
    from providers where id = new.provider_id;
  return null;
end $$;
create trigger note_publication after insert on signals for each row execute function note_publication();
