-- Talks with staff, and what people write to us.

create table support_transfer_requests (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete cascade,
  user_name text,
  user_email text,
  status text not null default 'pending',
  chat_history jsonb,
  claimed_by uuid references auth.users on delete set null,
  claimed_at timestamptz,
  resolved_at timestamptz,
  created_at timestamptz not null default now()
);

create policy read on support_transfer_requests for select to authenticated using ((select may('live_chat', 'view')));
create policy update on support_transfer_requests for update to authenticated using ((select may('live_chat', 'edit')));

create table live_chat_messages (
  id uuid primary key default gen_random_uuid(),
  transfer_id uuid not null references support_transfer_requests on delete cascade,
  sender_id uuid references auth.users on delete set null,
  sender_type text not null check (sender_type in ('user', 'admin', 'system')),
  content text not null,
  reached_at timestamptz, -- when the user has seen the answer, or it was mailed
  created_at timestamptz not null default now()
);
create index on live_chat_messages (transfer_id, created_at);
create index on live_chat_messages (created_at) where sender_type = 'admin' and reached_at is null;

create policy read on live_chat_messages for select to authenticated
  using ((select may('live_chat', 'view')) or owns_transfer(transfer_id));
create policy insert on live_chat_messages for insert to authenticated
  with check (
    sender_id = (select auth.uid())
    and case sender_type
      when 'user' then owns_transfer(transfer_id)
      when 'admin' then (select may('live_chat', 'edit'))
      else false
    end
  );
create policy update on live_chat_messages for update to authenticated
  using (sender_type = 'admin' and owns_transfer(transfer_id));
create trigger a_guard before update on live_chat_messages for each row execute function guard('', 'only', 'reached_at');

create trigger date_row before insert on live_chat_messages for each row execute function date_row();

-- The user's page doesn't hear that staff have ended a talk. If the user writes once more, it waits in the queue again.
create function reopen_talk() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform from support_transfer_requests where id = new.transfer_id for no key update; -- waits for staff who are just ending it
  update support_transfer_requests set status = 'pending', claimed_by = null, claimed_at = null, resolved_at = null
    where id = new.transfer_id and status in ('resolved', 'closed');
  return null;
end $$;
create trigger reopen_talk after insert on live_chat_messages for each row
  when (new.sender_type = 'user' and not is_backend()) execute function reopen_talk();

-- Mails the answers that somebody hasn't seen since they left the page. Those from before their own last message count
-- as seen.
create function send_answers(_transfer uuid) returns void language sql as $$
  with sent as (
    update live_chat_messages set reached_at = now()
    where transfer_id = _transfer and sender_type = 'admin' and reached_at is null returning content, created_at
  )
  insert into notifications (user_id, type, title, message, link, about)
  select user_id, 'support_answer', 'Our team has answered you', left(string_agg(content, e'\n\n' order by sent.created_at), 10000), '/help#contact',
    '{live_chat_messages}'
  from sent join support_transfer_requests t on t.id = _transfer
  where not exists (
    select from live_chat_messages m where transfer_id = _transfer and sender_type = 'user' and m.created_at > sent.created_at)
  group by user_id
$$;

create table support_tickets (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references auth.users on delete set null,
  name text not null,
  email text not null,
  subject text,
  message text not null,
  created_at timestamptz not null default now()
);

create policy read on support_tickets for select to authenticated using ((select may('live_chat', 'view')));
create policy insert on support_tickets for insert with check (user_id is null or user_id = (select auth.uid()));
create trigger date_row before insert on support_tickets for each row execute function date_row();

create table feedback_submissions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  rating integer not null check (rating between 1 and 5),
  comment text,
  created_at timestamptz not null default now()
);

create policy read on feedback_submissions for select to authenticated using ((select may('analytics', 'view')));
create policy insert on feedback_submissions for insert to authenticated with check (user_id = (select auth.uid()));
create trigger date_row before insert on feedback_submissions for each row execute function date_row();

-- Embedded in profiles as one object, so no other column here may refer to profiles.
create table account_manager_assignments (
  id uuid primary key default gen_random_uuid(),
  elite_user_id uuid not null unique references profiles (user_id) on delete cascade,
  manager_user_id uuid references auth.users on delete set null,
  manager_name text not null,
  manager_email text not null,
  manager_avatar_url text,
  booking_url text,
  assigned_by uuid references auth.users on delete set null,
  assigned_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create trigger touch_updated_at before update on account_manager_assignments for each row
  execute function touch_updated_at();

create policy read on account_manager_assignments for select to authenticated
  using (elite_user_id = (select auth.uid()) or (select may('users', 'view')));
create policy insert on account_manager_assignments for insert to authenticated
  with check ((select may('users', 'edit')));
create policy update on account_manager_assignments for update to authenticated using ((select may('users', 'edit')));
create policy delete on account_manager_assignments for delete to authenticated using ((select may('users', 'edit')));
