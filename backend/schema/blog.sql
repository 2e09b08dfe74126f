create table blog_posts (
  id uuid primary key default gen_random_uuid(),
  title text not null,
  slug text not null unique,
  excerpt text,
  content text not null,
  pillar text not null default 'trading-education',
  post_type text not null default 'article',
  category text,
  status text not null default 'draft',
  meta_title text,
  meta_description text,
  featured_image_url text,
  target_keywords text[],
  reading_time_minutes integer,
  view_count integer default 0,
  scheduled_publish_at timestamptz,
  published_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on blog_posts (published_at desc);

create policy read on blog_posts for select using (status = 'published');
create policy read_drafts on blog_posts for select to authenticated using ((select may('content', 'view')));
create policy insert on blog_posts for insert to authenticated with check ((select may('content', 'edit')));
create policy update on blog_posts for update to authenticated using ((select may('content', 'edit')));
create policy delete on blog_posts for delete to authenticated using ((select may('content', 'delete')));

create function set_reading_time() returns trigger language plpgsql as $$
declare plain text := regexp_replace(new.content, '<[^>]*>', ' ', 'g');
begin
  new.reading_time_minutes := ceil(regexp_count(plain, '\S+') / 200.0);
  return new;
end $$;
create trigger set_reading_time before insert or update of content on blog_posts for each row
  execute function set_reading_time();

-- Readers are not editors: a view leaves the date of the last change alone.
create trigger touch_updated_at before update on blog_posts for each row
  when (old.view_count is not distinct from new.view_count) execute function touch_updated_at();

create table blog_post_views (
  id uuid primary key default gen_random_uuid(),
  post_id uuid not null references blog_posts on delete cascade,
  viewer_id uuid references auth.users on delete set null,
  source text,
  created_at timestamptz not null default now()
);

create policy read on blog_post_views for select to authenticated using ((select may('content', 'view')));
create policy insert on blog_post_views for insert with check (viewer_id is null or viewer_id = (select auth.uid()));

-- A reader who doesn't want to be counted leaves no row, and no failure either.
create function skip_uncounted_view() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  return case when may_count(auth.uid()) then new end;
end $$;
create trigger skip_uncounted_view before insert on blog_post_views for each row execute function skip_uncounted_view();

create function count_blog_view() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update blog_posts set view_count = coalesce(view_count, 0) + 1 where id = new.post_id;
  return null;
end $$;
create trigger count_blog_view after insert on blog_post_views for each row execute function count_blog_view();
