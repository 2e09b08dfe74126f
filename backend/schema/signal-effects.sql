-- What a published, closed or deleted signal sets going: alerts, the provider's statistics, followers' journals.

create function follow_new_signal() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  words text := format('New signal: %s %s', new.asset, upper(new.direction));
  author uuid := (select user_id from providers where id = new.provider_id);
begin
  update providers set total_signals = total_signals + 1 where id = new.provider_id;
  perform alert_about_signal(new, 'new');
  insert into chat_group_messages (group_id, sender_id, content, message_type, signal_id)
    select id, author, words, 'signal', new.id from chat_groups where provider_id = new.provider_id and type = 'broadcast';
  if new.signal_groups is not null then
    insert into forum_topics (category_id, user_id, title, is_pinned)
      select id, author, 'Main Chat', true from forum_categories c
      where id = any (new.signal_groups) and provider_id = new.provider_id
        and not exists (select from forum_topics where category_id = c.id and is_pinned)
      on conflict do nothing; -- somebody else has just opened the conversation
    insert into forum_posts (topic_id, user_id, content, signal_id)
      select t.id, author, words, new.id from forum_categories c cross join lateral (
        select id, is_locked from forum_topics where category_id = c.id and is_pinned order by created_at limit 1) t
      where c.id = any (new.signal_groups) and provider_id = new.provider_id and not is_locked;
  end if;
  return null;
end $$;
create trigger follow_new_signal after insert on signals for each row execute function follow_new_signal();

-- Tells people what a provider did with a signal. What the engine does, it tells itself.
create function tell_of_move() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare
  kind text := case
    when tg_op = 'DELETE' then 'deleted'
    when new.status = old.status then 'modified'
    else coalesce(new.manual_status, new.status)
  end;
begin
  -- locked here already, since `uncount_signal` changes the provider in the end
  if kind = 'deleted' then perform lock_providers(array[old.provider_id]); end if;
  perform alert_about_signal(coalesce(new, old), kind);
  return old;
end $$;
create trigger tell_of_move after update on signals for each row
  when (not is_backend() and old is distinct from new) execute function tell_of_move();
-- Before the deletion, while it is still known who has saved or copied the signal.
create trigger tell_of_removal before delete on signals for each row when (not is_backend()) execute function tell_of_move();

create function uncount_signal() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  update providers set total_signals = greatest(total_signals - 1, 0) where id = old.provider_id;
  return null;
end $$;
create trigger uncount_signal after delete on signals for each row execute function uncount_signal();

-- Runs also when somebody corrects a result in the database.
create function count_result() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  perform refresh_provider_statistics(new.provider_id);
  return null;
end $$;
create trigger count_result after update on signals for each row
  when ('closed' in (old.status, new.status) and (old.status, old.result, old.pnl_percentage, old.activated_at, old.is_unproven)
    is distinct from (new.status, new.result, new.pnl_percentage, new.activated_at, new.is_unproven))
  execute function count_result();

-- Enters a signal that has closed into the journals of those who copied it; one that never ran was no trade. A copy is
-- journaled once, also when the user has entered the trade by hand before. A journal shows the levels, so a premium
-- signal enters those of subscribers only. The signal closes even if a copy can't be journaled.
--
-- Somebody who got in while the trade ran has won or lost what it brought from then on.
create function follow_close() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
declare c record;
begin
  for c in
    select id, user_id, coalesce(position_size, 1) as size, coalesce(entry_price, entry_of(new)) as entry,
      case when entry_price is null then new.pnl_percentage else profit_from(entry_price, new.direction, new.exit_price) end as gain,
      case when entry_price is null or new.exit_price is null then new.result
        else result_of(profit_from(entry_price, new.direction, new.exit_price)) end as result,
      case when entry_price is null then coalesce(new.activated_at, new.created_at) else copied_at end as since
    from copied_signals
    where signal_id = new.id and not is_journaled
      and (not new.is_premium or new.provider_id = any (providers_subscribed_by(user_id)))
  loop
    begin
      insert into trade_journal (user_id, signal_id, provider_id, asset, direction, status, entry_price, exit_price, stop_loss,
        take_profit, position_size, pnl, pnl_percentage, result, risk_reward_ratio, risk_percentage, entry_date, exit_date)
      values (c.user_id, new.id, new.provider_id, new.asset, case new.direction when 'buy' then 'long' else 'short' end, 'closed',
        c.entry, new.exit_price, new.stop_loss, new.take_profit_1, c.size, round(c.size * c.gain, 8), c.gain,
        c.result, reward_to_risk(c.entry, new.stop_loss, new.take_profit_1), new.risk_percentage, c.since, new.closed_at)
      on conflict (user_id, signal_id) where signal_id is not null do nothing;
      update copied_signals set is_journaled = true where id = c.id;
    exception when deadlock_detected then
      raise; -- the whole transaction is tried again
    when others then
      raise warning 'Copy % of signal % was not journaled: %', c.id, new.id, sqlerrm;
    end;
  end loop;
  return null;
end $$;
create trigger follow_close after update on signals for each row
  when (new.status = 'closed' and old.status <> 'closed' and new.activated_at is not null) execute function follow_close();
