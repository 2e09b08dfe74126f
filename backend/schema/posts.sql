-- Short posts on providers' public pages.

create table feed_posts (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references profiles (user_id) on delete cascade,
  content text not null,
  post_type text not null default 'post',
  like_count integer not null default 0,
  comment_count integer not null default 0,
  is_removed boolean not null default false, -- by moderators
  created_at timestamptz not null default now()
);

create policy read on feed_posts for select
  using (not is_removed or user_id = (select auth.uid()) or (select may_any('{moderation, content}', 'view')));
create policy delete on feed_posts for delete to authenticated using ((select may('content', 'delete')));

create table feed_comments (
  id uuid primary key default gen_random_uuid(),
  post_id uuid not null references feed_posts on delete cascade,
  user_id uuid not null references auth.users on delete cascade,
  content text not null,
  created_at timestamptz not null default now()
);

create policy read on feed_comments for select using (true);

create function count_comment() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update feed_posts set comment_count = comment_count + case tg_op when 'INSERT' then 1 else -1 end
    where id = coalesce(new.post_id, old.post_id);
  return null;
end $$;
create trigger count_comment after insert or delete on feed_comments for each row execute function count_comment();
