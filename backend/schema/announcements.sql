create table announcements (
  id uuid primary key default gen_random_uuid(),
  title text not null,
  content text not null,
  category text not null default 'general',
  image_url text,
  is_published boolean not null default false,
  is_pinned boolean not null default false,
  scheduled_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on announcements for each row execute function touch_updated_at();

create policy read on announcements for select to authenticated
  using ((is_published and (scheduled_at is null or scheduled_at <= now())) or (select may('announcements', 'view')));
create policy insert on announcements for insert to authenticated with check ((select may('announcements', 'edit')));
create policy update on announcements for update to authenticated using ((select may('announcements', 'edit')));
create policy delete on announcements for delete to authenticated using ((select may('announcements', 'delete')));

create table announcement_categories (
  id uuid primary key default gen_random_uuid(),
  name text not null check (char_length(name) between 1 and 50),
  slug text not null unique check (slug ~ '^[a-z0-9-]{1,50}$'),
  color text not null default '#6b7280' check (color ~ '^#[0-9a-fA-F]{6}$'),
  sort_order integer not null default 0,
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on announcement_categories for each row
  execute function touch_updated_at();
insert into announcement_categories (name, slug, color, sort_order) values
  ('New Features', 'new-features', '#14b8a6', 0),
  ('Maintenance', 'maintenance', '#f59e0b', 1),
  ('Policy Updates', 'policy-updates', '#3b82f6', 2),
  ('Promotions', 'promotions', '#ec4899', 3),
  ('General', 'general', '#6b7280', 4);

create policy read on announcement_categories for select to authenticated using (true);
create policy insert on announcement_categories for insert to authenticated
  with check ((select may('announcements', 'edit')));
create policy update on announcement_categories for update to authenticated
  using ((select may('announcements', 'edit')));
create policy delete on announcement_categories for delete to authenticated
  using ((select may('announcements', 'delete')));
