-- When an account is deleted, so are its rows. Where there are very many, the account is closed at once and the rows
-- are deleted in steps: in one go they would keep everybody else waiting.

-- Tables in which somebody has more than `_most` rows, the column that names the owner, and whether the rows stay
-- without one.
create function tables_with_many(_user uuid, _most integer) returns table (in_table regclass, owner text, is_kept boolean)
language plpgsql stable as $$
declare has_many boolean;
begin
  for in_table, owner, is_kept in
    select conrelid, quote_ident(attname), confdeltype = 'n'
    from pg_constraint join pg_attribute on attrelid = conrelid and attnum = conkey[1]
    where contype = 'f' and confdeltype in ('c', 'n') and confrelid in ('auth.users'::regclass, 'profiles'::regclass)
  loop
    execute format('select exists (select from %s where %s = $1 offset $2)', in_table, owner) into has_many using _user, _most;
    if has_many then return next; end if;
  end loop;
end $$;

-- How many open signals end in a step of so many rows. Each ends by the rules of the market, and its followers are
-- told: that takes as long as ten other rows.
create function signals_at_once(_most integer) returns integer language sql immutable return _most / 10;

-- Whether an account has more rows than can be deleted with it in one step.
create function goes_in_lots(_user uuid, _most integer) returns boolean language sql stable as $$
  select exists (select from tables_with_many(_user, _most)) or exists (
    select from signals s join providers p on p.id = provider_id
    where p.user_id = _user and s.status in ('pending', 'active') offset signals_at_once(_most))
$$;

-- Takes one step, and says whether there was anything to do: the rest can be deleted with the account.
create function take_away_some(_user uuid, _most integer) returns boolean language plpgsql as $$
declare t record;
begin
  if end_signals((select id from providers where user_id = _user), signals_at_once(_most)) then return true; end if;
  select * into t from tables_with_many(_user, _most) limit 1;
  if not found then return false; end if;
  execute format(
      case when t.is_kept then 'update %1$s set %2$s = null' else 'delete from %1$s' end
        || ' where ctid = any (array(select ctid from %1$s where %2$s = $1 limit $2))', t.in_table, t.owner)
    using _user, _most;
  return true;
end $$;

-- Deletes the mails to a deleted account, also those that wait. Of sent ones the key stays, which keeps a mail from
-- going out twice. Support tickets that wait stay, too: nobody else has what they say.
create function forget_letters() returns trigger
language plpgsql security definer set search_path = public, pg_temp as $$
begin
  delete from email_queue where recipient = old.email and status = 'pending' and template <> 'support-ticket';
  update email_queue set recipient = '', payload = '{}' where recipient = old.email and status <> 'pending';
  delete from auth.outbox where recipient = old.email;
  delete from email_unsubscribes where email = old.email and list = 'alerts';
  return null;
end $$;
create trigger forget_letters after delete on auth.users for each row execute function forget_letters();
