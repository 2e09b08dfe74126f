-- What the public pages collect.

create table email_subscribers (
  id uuid primary key default gen_random_uuid(),
  email text not null unique check (char_length(email) <= 255),
  source text,
  is_verified boolean not null default false,
  subscribed_at timestamptz not null default now()
);

-- Stores each address in one spelling, so that its reader gets one letter.
create function plain_address() returns trigger language plpgsql as $$
begin
  new.email := lower(regexp_replace(new.email, '\s', '', 'g'));
  return new;
end $$;
create trigger plain_address before insert on email_subscribers for each row execute function plain_address();

-- Addresses with other signs are refused: a mail program reads them as another spelling of the same address, or as
-- several.
create policy insert on email_subscribers for insert with check (
  not is_verified and subscribed_at = now() and email ~ '^[a-z0-9!#$%&''*+=?^_`{|}~.-]+@([a-z0-9-]+\.)+[a-z0-9-]+$');
-- An upsert needs to see and change the row it meets. Plain reads and updates never come as POST, and what an upsert asks
-- back is a plain read, so nobody can list addresses or learn since when one is listed. Nor can anybody put another address
-- into a row: an upsert may name it by its id.
create policy read on email_subscribers for select using (current_setting('request.method', true) = 'POST');
create policy update on email_subscribers for update
  using (current_setting('request.method', true) = 'POST') with check (not is_verified);
create policy read_leads on email_subscribers for select to authenticated using ((select may('analytics', 'view')));
create trigger a_guard before update on email_subscribers for each row
  execute function guard('', 'only', 'source', 'is_verified');

-- A random token for each address and list, for the links in mails that end them.
create table email_unsubscribes (
  token text primary key,
  email text not null,
  list text not null default 'alerts' check (list in ('alerts', 'newsletter')),
  created_at timestamptz not null default now(),
  unique (email, list)
);

-- Whether an address gets the mails of a list. The links in mails change the same switch as the pages, so alerts can be
-- switched on again there.
create function gets_letters(_list text, _email text) returns boolean language sql stable as $$
  select case _list
    when 'newsletter' then exists (select from email_subscribers where lower(email) = lower(_email))
    else exists (
      select from auth.users u left join notification_preferences n on n.user_id = u.id
      where u.email = lower(_email) and n.email_enabled is not false and not is_deserted(u))
  end
$$;

create function end_letters(_list text, _email text) returns void language sql as $$
  delete from email_subscribers where _list = 'newsletter' and lower(email) = lower(_email);
  insert into notification_preferences (user_id, email_enabled)
    select id, false from auth.users where _list = 'alerts' and email = lower(_email)
    on conflict (user_id) do update set email_enabled = false;
$$;

create table testimonials (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users on delete cascade,
  display_name text,
  content text not null,
  rating integer not null check (rating between 1 and 5),
  photo_url text,
  user_type text not null default 'follower',
  is_approved boolean not null default false,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

create trigger date_row before insert on testimonials for each row execute function date_row();
create trigger check_name before insert on testimonials for each row execute function check_name('display_name');
create trigger keep_own_files before insert on testimonials for each row execute function keep_own_files('photo_url');

-- Readers trust the word of a provider more, so nobody says of themselves that they are one.
create function say_who_reviews() returns trigger language plpgsql as $$
begin
  if not is_backend() then new.user_type := case when my_provider() is null then 'follower' else 'provider' end; end if;
  return new;
end $$;
create trigger say_who_reviews before insert on testimonials for each row execute function say_who_reviews();

create policy read on testimonials for select using (is_approved);
create policy read_unapproved on testimonials for select to authenticated
  using (user_id = (select auth.uid()) or (select may_any('{content, settings}', 'view')));
create policy insert on testimonials for insert to authenticated
  with check (user_id = (select auth.uid()) and not is_approved);
create policy update on testimonials for update to authenticated using ((select may('content', 'edit')));
-- Staff let a review through or not; the words stay its author's.
create trigger a_guard before update on testimonials for each row
  execute function guard('', 'only', 'is_approved', 'updated_at');

-- What the pages tell about the whole service. Nobody may read identity checks, so they are counted here.
create function site_figures() returns table (traders bigint, countries bigint, signals bigint, win_rate numeric)
language sql stable security definer set search_path = public, pg_temp as $$
  select (select count(*) from profiles),
    (select count(distinct lower(trim(country))) from kyc_submissions where status = 'approved' and trim(country) <> ''),
    coalesce(sum(total_signals), 0)::bigint,
    -- Without closed signals a provider has no smoothed rate, and a plain one of 0, which doesn't count.
    coalesce(round(avg(win_rate) filter (where smoothed_win_rate is not null), 1), 0)
  -- as the leaderboard has it: who isn't active or still in early access is missing there
  from providers where is_active and (early_access_until is null or early_access_until <= now())
$$;
grant execute on function site_figures to anon, authenticated;
