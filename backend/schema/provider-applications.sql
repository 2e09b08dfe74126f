-- Applications to become a provider, and their history.

create table provider_applications (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null, -- without a foreign key: the decision outlives a deleted account
  applicant_name text not null,
  email text not null,
  experience text not null,
  strategy text not null,
  earlier_answers jsonb not null default '{}',
  subscription_price numeric check (subscription_price >= 0), -- in dollars a month
  status text not null default 'pending',
  documents_url text[],
  myfxbook_url text,
  myfxbook_verified boolean not null default false,
  myfxbook_metrics jsonb,
  verification_tier text default 'pending',
  verification_notes text,
  verified_at timestamptz,
  submitted_at timestamptz default now(),
  reviewed_at timestamptz,
  reviewed_by uuid references auth.users on delete set null,
  admin_notes text,
  admin_message text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create unique index provider_applications_open_key on provider_applications (user_id) where status <> 'rejected';
create index on provider_applications (user_id);

create policy read on provider_applications for select to authenticated
  using (user_id = (select auth.uid()) or (select may('applications', 'view')));
-- The staff's notes are their own until they give the reason of a rejection.
select hide('provider_applications', '{admin_notes}',
  unless => $$status = 'rejected' or (select may('applications', 'view'))$$);
create policy insert on provider_applications for insert to authenticated with check (
  user_id = (select auth.uid()) and status = 'pending'
  and num_nonnulls(admin_notes, admin_message) = 0
);
create policy update on provider_applications for update to authenticated
  using (user_id = (select auth.uid()) or (select may('applications', 'edit')));
create trigger a_guard before update on provider_applications for each row execute function guard('applications', 'only',
  'documents_url', 'experience', 'strategy', 'submitted_at', 'updated_at',
  'status', 'reviewed_at', 'reviewed_by', 'admin_notes', 'admin_message'); -- the last five only as `check_reapplication` allows
create trigger check_name before insert on provider_applications for each row execute function check_name('applicant_name');

-- Staff open the documents, so these have to be the applicant's own uploads.
create function check_documents() returns trigger language plpgsql as $$
begin
  if not is_backend() and exists (
    select from (select unnest(new.documents_url) except select unnest(old.documents_url)) added (address)
    where is_file_of(new.user_id, substring(address from '/storage/v1/object/public/provider-documents/(.+)$')) is not true)
  then
    raise exception 'Documents have to be uploaded here' using errcode = 'check_violation';
  end if;
  return new;
end $$;
create trigger check_documents before insert or update of documents_url on provider_applications for each row
  execute function check_documents();

-- What `validate-myfxbook` last said about a user's trading account. No row rule opens the table: applicants can't
-- write their own verdict.
create table myfxbook_verdicts (
  user_id uuid references auth.users on delete cascade,
  url text,
  verdict jsonb not null,
  checked_at timestamptz not null default now(),
  primary key (user_id, url)
);

create function take_verdict() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare last myfxbook_verdicts;
begin
  select * into last from myfxbook_verdicts
    where user_id = new.user_id and url = btrim(new.myfxbook_url, e' \t\r\n');
  new.myfxbook_verified := coalesce((last.verdict -> 'isValid')::boolean, false);
  new.myfxbook_metrics := nullif(last.verdict -> 'metrics', 'null');
  new.verification_tier := coalesce(last.verdict ->> 'tier', 'pending');
  new.verification_notes := (select string_agg(note, e'\n') from jsonb_array_elements_text(last.verdict -> 'notes') note);
  new.verified_at := case when new.myfxbook_verified then last.checked_at end;
  return new;
end $$;
create trigger take_verdict before insert on provider_applications
  for each row when (not is_backend()) execute function take_verdict();

create function check_reapplication() returns trigger language plpgsql as $$
begin
  if is_backend() or may('applications', 'edit') then return new; end if;
  if old.status <> 'rejected' or new.status <> 'pending'
    or num_nonnulls(new.admin_notes, new.admin_message) > 0 then
    raise exception 'Only a rejected application can be handed in again' using errcode = '42501';
  end if;
  new.reviewed_at := null;
  new.reviewed_by := null;
  return new;
end $$;
create trigger check_reapplication before update on provider_applications for each row when (
  (new.status, new.admin_notes, new.admin_message) is distinct from (old.status, old.admin_notes, old.admin_message)
) execute function check_reapplication();

create function reopen_with_documents() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if exists (select from workflow_settings where workflow_name = 'advance_on_doc_upload' and is_enabled) then
    new.status := 'pending';
  end if;
  return new;
end $$;
create trigger reopen_with_documents before update on provider_applications for each row when (
  old.status = 'more_info' and new.status = 'more_info'
  and coalesce(cardinality(new.documents_url), 0) > coalesce(cardinality(old.documents_url), 0)
) execute function reopen_with_documents();

-- The answers of an application that a provider's profile shows. Each is a line of its text, such as "Markets: forex,
-- indices". Somebody who applies again writes a text of their own: answers that it leaves out stay as they were.
create function answers_in(a provider_applications) returns jsonb language sql stable as $$
  select a.earlier_answers || coalesce(jsonb_object_agg(answer[1], answer[2] order by line desc), '{}')
  from regexp_matches(a.experience, '(?n)^(Markets|Experience|Risk/trade|Strategy|Martingale/Grid): (\w.*)$', 'g')
    with ordinality lines (answer, line)
$$;

create function keep_answers() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  new.earlier_answers := coalesce(
    (select answers_in(a) from provider_applications a where user_id = new.user_id order by created_at desc limit 1), '{}');
  return new;
end $$;
create trigger keep_answers before insert or update of experience on provider_applications
  for each row execute function keep_answers();

-- Approving again completes what is missing and makes nothing twice.
create function admit_provider() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare answers jsonb := answers_in(new);
begin
  perform from auth.users where id = new.user_id for key share; -- waits for an account that is just being deleted
  if not found then
    raise exception 'Cannot approve: The applicant user account no longer exists. They may need to re-register.';
  end if;
  insert into providers (user_id, name, description, specializations, subscription_price, trading_style, risk_profile,
      experience_years, uses_martingale)
    values (new.user_id, new.applicant_name, new.strategy,
      coalesce(nullif(array(select initcap(market) -- spelt as in a provider's settings
        from regexp_split_to_table(answers ->> 'Markets', ', *') with ordinality m (market, place)
        where market = any ('{forex,crypto,indices,commodities,stocks}') order by place), '{}'), '{forex}'),
      coalesce(new.subscription_price, 0),
      case answers ->> 'Strategy' when 'technical' then 'Technical analysis'
        when 'fundamental' then 'Fundamental analysis' when 'algo' then 'Algorithmic' when 'hybrid' then 'Hybrid' end,
      case answers ->> 'Risk/trade' when '0.5-1%' then 'conservative' when '1-2%' then 'Moderate'
        when '2-3%' then 'aggressive' when '3+%' then 'aggressive' end,
      substring(answers ->> 'Experience' from '^\d{1,2}')::integer,
      case answers ->> 'Martingale/Grid' when 'yes' then true when 'no' then false end)
    on conflict (user_id) do nothing;
  insert into user_roles (user_id, role) values (new.user_id, 'provider') on conflict do nothing;
  return null;
end $$;
create trigger admit_provider after update of status on provider_applications for each row
  when (new.status = 'approved') execute function admit_provider();

-- Tells applicants of the decision on the site, too, and not by mail alone. The link leads to their application's page,
-- which also opens a new provider's dashboard: at /dashboard they would still be a follower.
create function tell_applicant() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  insert into notifications (user_id, type, title, message, link, about)
  select id, 'application_decided', title, message, '/my-application', array[tg_table_name]
  from auth.users, (values
    ('approved', 'Application approved', 'You are a provider now and can post your first signal.'),
    ('rejected', 'Application not approved', 'See what the reviewers say, and apply again.'),
    ('more_info', 'The reviewers have a question', 'Your application waits for your answer.')
  ) words (status, title, message)
  where id = new.user_id and words.status = new.status
  for key share of users; -- leaves out an account that is just being deleted
  return null;
end $$;
create trigger tell_applicant after update of status on provider_applications for each row
  when (new.status <> old.status) execute function tell_applicant();

create table application_status_history (
  id uuid primary key default gen_random_uuid(),
  application_id uuid not null references provider_applications on delete cascade,
  old_status text,
  new_status text not null,
  changed_by uuid references auth.users on delete set null,
  notes text,
  created_at timestamptz not null default now()
);

create policy read on application_status_history for select to authenticated using ((select may('applications', 'view')));

create function note_application_status() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if tg_op = 'INSERT' or new.status <> old.status then
    insert into application_status_history (application_id, old_status, new_status, changed_by, notes)
      values (new.id, old.status, new.status, auth.uid(), case new.status
        when 'pending' then null -- the applicant did this, and `admin_notes` are still those of the last decision
        when 'more_info' then new.admin_message
        else new.admin_notes
      end);
  end if;
  return null;
end $$;
create trigger note_application_status after insert or update on provider_applications
  for each row execute function note_application_status();
