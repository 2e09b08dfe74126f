-- Identity checks of providers. An approved one opens payouts.

create table kyc_submissions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references auth.users on delete cascade,
  full_name text not null,
  date_of_birth date,
  country text,
  address text,
  id_document_type text not null,
  id_document_url text not null,
  proof_of_address_type text not null,
  proof_of_address_url text not null,
  status text not null default 'pending' check (status in ('pending', 'approved', 'rejected')),
  rejection_reason text,
  admin_notes text,
  reviewed_at timestamptz,
  reviewed_by uuid references auth.users on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

-- Staff open the files behind the two paths, so an owner can't point them at somebody else's, nor by way of "..".
create function is_file_of(_user_id uuid, path text) returns boolean language sql immutable as $$
  select path ~ ('^' || _user_id || '/[^/\\]+$')
$$;
grant execute on function is_file_of to authenticated;

create policy read on kyc_submissions for select to authenticated
  using (user_id = (select auth.uid()) or (select may('kyc', 'view')));
select hide('kyc_submissions', '{admin_notes, reviewed_by}', unless => $$(select may('kyc', 'view'))$$);
create policy insert on kyc_submissions for insert to authenticated with check (
  user_id = (select auth.uid()) and status = 'pending'
  and num_nonnulls(rejection_reason, admin_notes) = 0
  and is_file_of(user_id, id_document_url) and is_file_of(user_id, proof_of_address_url)
);
create policy update on kyc_submissions for update to authenticated
  using (user_id = (select auth.uid()) and status = 'rejected' or (select may('kyc', 'edit')))
  with check (
    user_id = (select auth.uid()) and status = 'pending'
      and is_file_of(user_id, id_document_url) and is_file_of(user_id, proof_of_address_url)
    or (select may('kyc', 'edit'))
  );
create trigger a_guard before update on kyc_submissions for each row
  execute function guard('kyc', 'not', 'id', 'user_id', 'admin_notes', 'reviewed_at', 'reviewed_by', 'created_at');

-- How long papers wait is reckoned from `updated_at`, the last time that they were handed in.
create function hand_in_papers() returns trigger language plpgsql as $$
begin
  new.rejection_reason := null;
  if not is_backend() then new.updated_at := now(); end if;
  return new;
end $$;
create trigger hand_in_papers before insert on kyc_submissions for each row
  when (new.status = 'pending') execute function hand_in_papers();
create trigger hand_in_papers_again before update on kyc_submissions for each row
  when (old.status = 'rejected' and new.status = 'pending') execute function hand_in_papers();
create trigger date_row before insert on kyc_submissions for each row execute function date_row();

create function pass_on_identity_check() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  -- if they are just being made a provider, this waits for it
  perform from profiles where user_id = new.user_id for no key update;
  update providers set kyc_verified = new.status = 'approved' where user_id = new.user_id;
  perform refresh_standing(array(select id from providers where user_id = new.user_id));
  return null;
end $$;
create trigger pass_on_identity_check after insert or update of status on kyc_submissions
  for each row execute function pass_on_identity_check();

create function tell_of_papers() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about)
  select new.user_id, 'identity_' || new.status, title, message, '/provider/settings', array[tg_table_name]
  from (values
    ('approved', 'Your identity is verified', 'You can ask for payouts now.'),
    ('rejected', 'Your papers were not approved',
      concat_ws(' ', nullif(btrim(new.rejection_reason), ''), 'Please correct this and hand them in again.'))
  ) words (status, title, message)
  where words.status = new.status;
  return null;
end $$;
create trigger tell_of_papers after update on kyc_submissions for each row
  when (new.status <> old.status) execute function tell_of_papers();
