-- What users report about messages, providers and other content.

create table provider_reports (
  id uuid primary key default gen_random_uuid(),
  provider_id uuid references providers on delete set null,
  reporter_id uuid references auth.users on delete set null,
  category text,
  reason text not null,
  description text,
  status text not null default 'pending',
  admin_notes text,
  reviewed_by uuid references auth.users on delete set null,
  reviewed_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on provider_reports for select to authenticated using ((select may('reports', 'view')));
create policy update on provider_reports for update to authenticated using ((select may('reports', 'edit')));

-- A report that staff confirm becomes a violation, which counts against the provider until staff settle it, too.
create function note_violation() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into provider_violations (provider_id, violation_type, severity, description, created_at)
  values (new.provider_id, coalesce(new.category, 'other'),
    case new.category when 'fraud' then 'critical' when 'misleading' then 'high' when 'impersonation' then 'high' else 'medium' end,
    concat_ws(': ', new.reason, nullif(btrim(new.description), '')), new.reviewed_at);
  return null;
end $$;
create trigger note_violation after update of status on provider_reports for each row
  when (new.status = 'resolved' and old.status <> 'resolved' and new.provider_id is not null) execute function note_violation();

create table content_reports (
  id uuid primary key default gen_random_uuid(),
  reporter_id uuid references auth.users on delete set null,
  content_type text not null,
  content_id uuid,
  reason text,
  status text not null default 'pending',
  created_at timestamptz not null default now()
);

create policy read on content_reports for select to authenticated using ((select may_any('{settings, reports}', 'view')));

-- Without a foreign key on message_id, which names a row of one of two tables.
create table message_reports (
  id uuid primary key default gen_random_uuid(),
  reporter_id uuid not null references auth.users on delete cascade,
  message_id uuid not null,
  message_type text not null,
  reason text not null,
  created_at timestamptz not null default now()
);

create policy read on message_reports for select to authenticated using ((select may('moderation', 'view')));
create policy insert on message_reports for insert to authenticated
  with check (
    reporter_id = (select auth.uid())
    and case message_type
      when 'dm' then exists (select from direct_messages m where m.id = message_id)
      when 'group' then exists (select from chat_group_messages m where m.id = message_id)
      else false
    end
  );

-- Staff read the reported message alone, not the conversation around it nor what its author had taken back before, and however
-- many report it they decide once.
create function pass_on_message_report() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  -- of two reports at once, the second sees the first
  perform pg_advisory_xact_lock(hashtextextended('report ' || new.message_id, 0));
  perform from moderation_queue where content_id = new.message_id and status in ('pending', 'pending_review')
    for share; -- a decision of this moment settles this report as well, or comes first: then the message is queued again
  insert into moderation_queue (content_id, content_type, content, attachment_url, user_id, categories, severity, reason)
    select new.message_id, kind,
      case when deleted_at is not null then '' when content = '[image]' then 'Photo' when content = '[voice]' then 'Voice message'
        else content end,
      case when deleted_at is null then attachment end, sender_id, array[new.reason],
      case new.reason when 'scam' then 'critical' when 'harassment' then 'high' when 'spam' then 'low' else 'medium' end,
      'Reported by a reader'
    from (
      select 'direct_message' as kind, content, coalesce(image_url, audio_url) as attachment, sender_id, deleted_at
        from direct_messages where id = new.message_id and new.message_type = 'dm'
      union all
      select 'group_message', content, coalesce(image_url, audio_url), sender_id, deleted_at
        from chat_group_messages where id = new.message_id and new.message_type = 'group'
    ) message
    where not exists (
      select from moderation_queue where content_id = new.message_id and status in ('pending', 'pending_review'));
  insert into content_reports (reporter_id, content_type, content_id, reason)
    values (new.reporter_id, case new.message_type when 'dm' then 'direct_message' else 'group_message' end,
      new.message_id, new.reason);
  return null;
end $$;
create trigger pass_on_message_report after insert on message_reports for each row
  execute function pass_on_message_report();

create function settle_reports() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update content_reports set status = 'resolved' where content_id = new.content_id and status = 'pending';
  return null;
end $$;
create trigger settle_reports after update on moderation_queue for each row
  when (new.status in ('approved', 'rejected') and old.status is distinct from new.status) execute function settle_reports();
