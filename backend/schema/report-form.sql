-- Reports from the pages. Staff work on the copies in provider_reports and content_reports.

create table reports (
  id uuid primary key default gen_random_uuid(),
  reporter_id uuid not null references auth.users on delete cascade,
  target_type text not null,
  target_id uuid not null,
  reason text not null,
  details text check (char_length(details) <= 1000),
  created_at timestamptz not null default now()
);

create policy read on reports for select to authenticated using ((select may('reports', 'view')));
create policy insert on reports for insert to authenticated with check (reporter_id = (select auth.uid()));

create function pass_on_report() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  if new.target_type <> 'provider' then
    insert into content_reports (reporter_id, content_type, content_id, reason)
      values (new.reporter_id, new.target_type, new.target_id, new.reason);
    return null;
  end if;
  insert into provider_reports (provider_id, reporter_id, description, category, reason)
  select new.target_id, new.reporter_id, new.details, coalesce(r.category, 'other'), coalesce(r.wording, new.reason)
  from (select) nothing left join (values
    ('spam', 'spam', 'Spam or promotional abuse'),
    ('misleading', 'misleading', 'Misleading performance / fake results'),
    ('scam', 'fraud', 'Scam / fraudulent offers'),
    ('harassment', 'harassment', 'Harassment or abusive behavior'),
    ('impersonation', 'impersonation', 'Impersonation'),
    ('copyright', 'other', 'Copyright / intellectual property'),
    ('other', 'other', 'Other')
  ) r (given, category, wording) on r.given = new.reason;
  return null;
end $$;
create trigger pass_on_report after insert on reports for each row execute function pass_on_report();
