-- Flagged content, appeals, and what the backend's detectors find.

-- Without foreign keys on what was flagged: the entry outlives it.
create table moderation_queue (
  id uuid primary key default gen_random_uuid(),
  content_id uuid not null,
  content_type text not null,
  content text not null default '',
  attachment_url text, -- the picture or the voice of a reported message
  user_id uuid,
  status text not null default 'pending',
  categories text[] not null default '{}',
  severity text not null default 'medium',
  confidence_score numeric,
  reason text,
  admin_notes text,
  reviewed_by uuid references auth.users on delete set null,
  reviewed_at timestamptz,
  created_at timestamptz not null default now()
);
create index on moderation_queue (created_at desc);
create index on moderation_queue (content_id);

create policy read on moderation_queue for select to authenticated using ((select may_any('{moderation, content}', 'view')));
create policy insert on moderation_queue for insert to authenticated with check ((select may('content', 'edit')));
create policy update on moderation_queue for update to authenticated
  using ((select may_any('{moderation, content}', 'edit')));

-- Keeps the words of a public group's message: while it is taken down, they are stored here alone.
create function quote_forum_post() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  select content, user_id into new.content, new.user_id from forum_posts where id = new.content_id and not is_deleted;
  if not found then raise exception 'This message has been taken down already'; end if;
  return new;
end $$;
create trigger quote_forum_post before insert on moderation_queue for each row when (new.content_type = 'forum_post')
  execute function quote_forum_post();
create trigger a_guard_words before update on moderation_queue for each row
  execute function guard('', 'not', 'content', 'content_type');

-- Shows a rejected post or message to its author alone, who is told, until a later decision brings it back. Topics and
-- profiles stay as they are: staff lock a topic, and ban a person.
create function apply_verdict() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  is_rejected boolean;
  author uuid;
begin
  perform from auth.users where id = new.user_id for key share; -- waits for an account that is just being deleted
  -- of two decisions about the same content, the second sees the first
  perform pg_advisory_xact_lock(hashtextextended('verdict ' || new.content_id, 0));
  is_rejected := exists (select from moderation_queue where content_id = new.content_id and status = 'rejected');
  update feed_posts set is_removed = is_rejected where id = new.content_id and is_removed <> is_rejected
    returning user_id into author;
  if author is null then
    update direct_messages set is_removed = is_rejected where id = new.content_id and is_removed <> is_rejected
      returning sender_id into author;
  end if;
  if author is null then
    update chat_group_messages set is_removed = is_rejected where id = new.content_id and is_removed <> is_rejected
      returning sender_id into author;
  end if;
  if author is null and new.content_type = 'forum_post' then
    update forum_posts set is_deleted = is_rejected, content = case when is_rejected then '' else new.content end
      where id = new.content_id and is_deleted <> is_rejected
      returning user_id into author;
  end if;
  if author = new.user_id then
    insert into notifications (user_id, type, title, message, link, about) values (author, 'content_decided',
      case when is_rejected then 'Taken down by our moderators' else 'Back after another look' end,
      beginning_of(new.content), case when is_rejected then '/appeals?item=' || new.id else '/appeals' end,
      array[tg_table_name]);
  end if;
  perform drop_attachment(new.attachment_url, new.user_id); -- its author may have deleted the message meanwhile
  return null;
end $$;
create trigger apply_verdict after insert or update of status on moderation_queue for each row execute function apply_verdict();

create table content_appeals (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  moderation_item_id uuid references moderation_queue on delete set null,
  content_type text,
  reason text not null,
  additional_context text,
  status text not null default 'pending',
  restores_content boolean not null default false,
  admin_notes text,
  admin_response text generated always as (admin_notes) stored,
  reviewed_by uuid references auth.users on delete set null,
  reviewed_at timestamptz,
  created_at timestamptz not null default now()
);

-- An appeal that was turned down can't be repeated.
create unique index on content_appeals (moderation_item_id) where status <> 'approved';

create function is_own_rejected(_item uuid) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select exists (select from moderation_queue where id = _item and user_id = auth.uid() and status = 'rejected')
$$;
grant execute on function is_own_rejected to authenticated;

create policy read on content_appeals for select to authenticated
  using (user_id = (select auth.uid()) or (select may('moderation', 'view')));
create policy insert on content_appeals for insert to authenticated
  with check (user_id = (select auth.uid()) and status = 'pending' and admin_notes is null and not restores_content
    and (moderation_item_id is null or is_own_rejected(moderation_item_id)));
create policy update on content_appeals for update to authenticated
  using (status = 'pending' and (select may('moderation', 'edit'))) with check ((select may('moderation', 'edit')));
create trigger date_row before insert on content_appeals for each row execute function date_row();

create function take_appealed_content_type() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.content_type := (select content_type from moderation_queue where id = new.moderation_item_id);
  return new;
end $$;
create trigger take_appealed_content_type before insert on content_appeals for each row
  when (new.moderation_item_id is not null) execute function take_appealed_content_type();

-- Pages write the decision alone, with `restores_content` where the item is to be shown again.
create function restore_appealed_content() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update moderation_queue set status = 'approved' where id = new.moderation_item_id;
  return null;
end $$;
create trigger restore_appealed_content after update on content_appeals for each row
  when (new.status = 'approved' and old.status <> 'approved' and new.restores_content)
  execute function restore_appealed_content();

create table ban_appeals (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  ban_id uuid not null references user_bans on delete cascade,
  reason text not null,
  status text not null default 'pending',
  admin_notes text,
  reviewed_by uuid references auth.users on delete set null,
  reviewed_at timestamptz,
  created_at timestamptz not null default now()
);

create unique index on ban_appeals (ban_id) where status <> 'approved';

create policy read on ban_appeals for select to authenticated
  using (user_id = (select auth.uid()) or (select may('appeals', 'view')));
create policy update on ban_appeals for update to authenticated
  using (status = 'pending' and (select may('appeals', 'edit'))) with check ((select may('appeals', 'edit')));

-- Reviewers can't change which ban an appeal is about: they could lift any ban with it.
create trigger a_guard before update on ban_appeals
  for each row execute function guard('', 'only', 'status', 'admin_notes', 'reviewed_by', 'reviewed_at');

-- Pages write the decision alone. Other bans of the same person stay.
create function end_appealed_ban() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update user_bans set is_active = false where id = new.ban_id;
  return null;
end $$;
create trigger end_appealed_ban after update on ban_appeals for each row
  when (new.status = 'approved' and old.status <> 'approved') execute function end_appealed_ban();

-- Tells people how their appeal ended. An approval that brings back an account or a message has a notice of its own, so
-- this one comes only where staff have written something.
create function tell_appellant() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare answer text := nullif(btrim(new.admin_notes), '');
begin
  insert into notifications (user_id, type, title, message, link, about)
  select new.user_id, 'appeal', title, coalesce(answer, otherwise),
    case tg_table_name when 'content_appeals' then '/appeals' else '/contact' end, array[tg_table_name]
  from (values ('rejected', 'Your appeal was turned down', 'The decision stands.'), ('approved', 'Your appeal was approved',
      case to_jsonb(new) ->> 'restores_content' when 'false' then 'Our team agrees with you.' end)) words (status, title, otherwise)
  where words.status = new.status and coalesce(answer, otherwise) is not null;
  return null;
end $$;
create trigger tell_appellant after update on content_appeals for each row
  when (new.status <> old.status) execute function tell_appellant();
create trigger tell_appellant after update on ban_appeals for each row
  when (new.status <> old.status) execute function tell_appellant();

create table fraud_alerts (
  id uuid primary key default gen_random_uuid(),
  alert_type text not null,
  risk_score numeric not null,
  status text not null default 'new',
  resolved_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on fraud_alerts for select to authenticated using ((select may_any('{moderation, payments}', 'view')));
create policy update on fraud_alerts for update to authenticated using ((select may('moderation', 'edit')));

create table content_protection_events (
  id uuid primary key default gen_random_uuid(),
  event_type text not null,
  user_id uuid references auth.users on delete set null,
  page_type text,
  created_at timestamptz not null default now()
);

create policy read on content_protection_events for select to authenticated using ((select may('moderation', 'view')));

create table provider_violations (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid not null references providers on delete cascade,
  violation_type text not null,
  severity text not null default 'medium',
  status text not null default 'pending',
  open_until timestamptz,
  description text,
  resolved_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on provider_violations for select to authenticated using ((select may('moderation', 'view')));
create policy update on provider_violations for update to authenticated using ((select may('moderation', 'edit')));

-- An escalated violation still counts against its provider, but for 30 days only: the engine then empties `open_until`.
create function stay_open() returns trigger language plpgsql as $$
begin
  new.open_until := case new.status when 'escalated' then now() + interval '30 days' end;
  return new;
end $$;
create trigger stay_open before insert or update of status on provider_violations for each row execute function stay_open();

create function count_open_violations() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  -- violations that are settled at once are counted one after another
  perform lock_providers(array(select provider_id from changed));
  update providers p set active_violation_count =
      (select count(*) from provider_violations v where v.provider_id = p.id and (v.status = 'pending' or v.open_until is not null))
    where p.id in (select provider_id from changed);
  perform refresh_standing(array(select provider_id from changed));
  return null;
end $$;
create trigger count_new_violations after insert on provider_violations referencing new table as changed
  for each statement execute function count_open_violations();
create trigger count_settled_violations after update on provider_violations referencing new table as changed
  for each statement execute function count_open_violations();
create trigger count_lost_violations after delete on provider_violations referencing old table as changed
  for each statement execute function count_open_violations();
