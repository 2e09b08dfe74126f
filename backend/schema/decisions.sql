-- Decisions of staff: the row says who decided and when, and nobody decides about themselves. This holds inside
-- procedures, too: there `is_backend` is true, but the setting `role` is still the caller's.

-- Writes who has decided and when. Arguments: the columns for the two, '' where there is none, and the statuses that
-- are decisions; without any, each new row is one. Callers can't choose the values: with a decision they become the
-- caller and this moment, and without one they stay as they were. Rows that the backend writes can bring an earlier
-- time along.
create function stamp_decision() returns trigger language plpgsql as $$
declare
  who text := tg_argv[0];
  moment text := tg_argv[1];
  was jsonb := case tg_op when 'UPDATE' then to_jsonb(old) end;
  written jsonb := to_jsonb(new);
  is_decided boolean := tg_nargs = 2 or written ->> 'status' = any (tg_argv[2:]);
begin
  return jsonb_populate_record(new, case
    when is_decided and current_setting('role') = 'authenticated' then jsonb_build_object(who, auth.uid(), moment, now())
    when not is_backend() then jsonb_build_object(who, was -> who, moment, was -> moment)
    when is_decided and written ->> moment is null then jsonb_build_object(moment, now())
    else '{}' end);
end $$;

do $$
declare d record;
begin
  for d in select * from (values
    ('provider_applications', 'reviewed_by', 'reviewed_at', 'approved, rejected, more_info'),
    ('kyc_submissions', 'reviewed_by', 'reviewed_at', 'approved, rejected'),
    ('moderation_queue', 'reviewed_by', 'reviewed_at', 'approved, rejected'),
    ('content_appeals', 'reviewed_by', 'reviewed_at', 'approved, rejected'),
    ('ban_appeals', 'reviewed_by', 'reviewed_at', 'approved, rejected'),
    ('provider_reports', 'reviewed_by', 'reviewed_at', 'resolved, dismissed'),
    ('provider_violations', '', 'resolved_at', 'resolved'),
    ('fraud_alerts', '', 'resolved_at', 'resolved'),
    ('system_alerts', 'resolved_by', 'resolved_at', 'resolved'),
    ('support_transfer_requests', 'claimed_by', 'claimed_at', 'claimed'),
    ('support_transfer_requests', '', 'resolved_at', 'resolved'),
    ('crypto_payments', '', 'confirmed_at', 'confirmed'),
    ('provider_subscription_payments', '', 'confirmed_at', 'payment_confirmed'),
    ('payout_requests', '', 'processed_at', 'approved, completed, rejected'),
    ('refund_requests', 'reviewed_by', 'reviewed_at', 'approved, rejected'),
    ('refund_requests', '', 'paid_at', 'paid'),
    ('user_bans', 'banned_by', 'created_at', null)
  ) decisions (tab, who, moment, states) loop
    -- only writing the status is a decision, even if it stays the same: who and when can't be changed by themselves
    execute format('create trigger a_keep_%1$s before update of %2$s on %3$I for each row execute function stamp_decision(%4$L, %1$L, '''')',
      d.moment, concat_ws(', ', nullif(d.who, ''), d.moment), d.tab, d.who);
    execute format('create trigger a_stamp_%s before insert%s on %I for each row execute function stamp_decision(%s)',
      d.moment, case when d.states is not null and d.tab <> 'moderation_queue' then ' or update of status' end, d.tab,
      concat_ws(', ', quote_literal(d.who), quote_literal(d.moment), d.states));
  end loop;
end $$;

-- An entry of the queue is signed only where `reviewed_by` is written, too. Approving several at once, or an appeal,
-- changes the status alone.
create trigger a_stamp_review before update of reviewed_by on moderation_queue for each row when (new.status <> old.status)
  execute function stamp_decision('reviewed_by', 'reviewed_at', 'approved', 'rejected');

-- The backend enters lost notices, and staff mark them as replayed: only that is stamped.
create trigger a_stamp_replayed_at before update of replayed_by, replayed_at on signal_dispatch_failures for each row
  execute function stamp_decision('replayed_by', 'replayed_at');

-- Whether a row concerns the caller: they pay or are paid, have asked or complained, or it is about them. An appeal
-- concerns whoever is concerned by what it contests.
create function is_own_matter(_row jsonb) returns boolean
language sql stable security definer set search_path = public, pg_temp as $$
  select auth.uid()::text in (_row ->> 'user_id', _row ->> 'reporter_id')
    or _row ->> 'provider_id' = my_provider()::text
    or exists (select from content_reports where reporter_id = auth.uid() and content_id::text = _row ->> 'content_id')
    or exists (select from moderation_queue m where id = (_row ->> 'moderation_item_id')::uuid and is_own_matter(to_jsonb(m)))
$$;
grant execute on function is_own_matter to authenticated;

create function leave_own_matter() returns trigger language plpgsql as $$
begin
  if current_setting('role') = 'authenticated' and is_own_matter(to_jsonb(new)) and not is_admin(auth.uid()) then
    raise exception 'This is your own matter. A colleague has to decide it.' using errcode = '42501';
  end if;
  return new;
end $$;

do $$
declare t text;
begin
  foreach t in array '{provider_applications, kyc_submissions, moderation_queue, content_appeals, ban_appeals, provider_reports,
    provider_violations, crypto_payments, provider_subscription_payments, payment_transactions, payout_requests,
    refund_requests}'::text[] loop
    -- not for 'pending': somebody who was refused may hand in again
    execute format('create trigger a_own_matter before update of status on %I for each row when (new.status <> ''pending'') '
      'execute function leave_own_matter()', t);
    -- nobody can make it somebody else's matter before they decide
    execute format('create trigger a_guard_matter before update on %I for each row '
      'execute function guard('''', ''not'', ''provider_id'', ''reporter_id'', ''content_id'', ''moderation_item_id'')', t);
  end loop;
end $$;

create trigger a_own_matter before update of is_approved on testimonials for each row execute function leave_own_matter();

-- Nobody gives themselves a subscription or a provider's record either, for which there is no payment or application to
-- decide.
create trigger a_own_matter before insert on provider_subscriptions for each row execute function leave_own_matter();
create trigger a_own_matter_again before update on provider_subscriptions for each row when (new.status <> 'cancelled')
  execute function leave_own_matter();
create trigger a_own_matter before insert on providers for each row execute function leave_own_matter();
