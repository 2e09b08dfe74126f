-- One broadcast of a provider.
create table live_streams (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  title text not null,
  description text,
  status text not null default 'idle' check (status in ('idle', 'scheduled', 'live', 'ended', 'banned')),
  scheduled_at timestamptz,
  started_at timestamptz,
  ended_at timestamptz,
  duration_seconds integer,
  peak_viewers integer,
  viewer_count integer not null default 0,
  is_recording boolean not null default false,
  recording_url text,
  recording_duration integer,
  thumbnail_url text,
  created_at timestamptz not null default now()
);

create policy read on live_streams for select to authenticated using (
  provider_id <> all ((select unlisted_providers())::uuid[]) or provider_id = (select my_provider())
  or (select may('live_chat', 'view')));
create policy insert on live_streams for insert to authenticated
  with check (provider_id = (select my_provider()) and status in ('idle', 'live'));
-- Staff end what runs or is announced. They ban it by `ban_streamer`.
create policy update on live_streams for update to authenticated
  using (status <> 'banned' and provider_id = (select my_provider())
    or status in ('live', 'scheduled') and (select may('live_chat', 'edit')))
  with check (status <> 'banned' and provider_id = (select my_provider())
    or status = 'ended' and (select may('live_chat', 'edit')));
create policy delete on live_streams for delete to authenticated
  using (provider_id = (select my_provider()) and status <> 'banned');
create trigger a_guard before update on live_streams for each row
  execute function guard('', 'not', 'id', 'provider_id', 'viewer_count');
create trigger a_guard_others before update on live_streams for each row when (old.provider_id is distinct from my_provider())
  execute function guard('', 'only', 'status', 'ended_at');
create trigger keep_own_files before insert or update of recording_url, thumbnail_url on live_streams for each row
  execute function keep_own_files('recording_url', 'thumbnail_url');

-- Tips name their stream by its id alone: whoever took over the id of a deleted stream would get those that still come.
create function start_stream() returns trigger language plpgsql as $$
begin
  if not is_backend() then
    new.id := gen_random_uuid();
    new.viewer_count := 0;
    new.peak_viewers := null;
  end if;
  return new;
end $$;
create trigger start_stream before insert on live_streams for each row execute function start_stream();

-- The backend counts who watches. After the end `viewer_count` is the most that watched at once.
create function keep_peak() returns trigger language plpgsql as $$
begin
  if not is_backend() then new.peak_viewers := old.peak_viewers; end if;
  if old.status = 'live' and new.status <> 'live' then new.viewer_count := coalesce(new.peak_viewers, 0); end if;
  return new;
end $$;
create trigger keep_peak before update on live_streams for each row execute function keep_peak();

-- The only way to ban a stream: its provider is banned in the same step.
create function ban_streamer(_stream_id uuid) returns void
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  me uuid := signed_in_user();
  streamer uuid;
begin
  if not may('live_chat', 'edit') then
    raise exception 'Only staff who may edit live streams can do this' using errcode = '42501';
  end if;
  update live_streams s set status = 'banned', ended_at = now() from providers p
    where s.id = _stream_id and s.status in ('live', 'scheduled') and p.id = s.provider_id returning p.user_id into streamer;
  if streamer is null then
    raise exception 'This stream has already ended';
  elsif not may_ban(streamer) then
    raise exception 'Only somebody with full access can ban this person' using errcode = '42501';
  end if;
  insert into user_bans (user_id, banned_by, reason) values (streamer, me, 'Banned from live streaming');
end $$;
grant execute on function ban_streamer to authenticated;
