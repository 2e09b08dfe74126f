-- What people call themselves and their groups stands in letters, alerts and lists, between the service's own words.

-- Mail programs and the assistant make links of what looks like a web address, so names hold none.
create function plain_name(name text) returns text language sql immutable as $$
  select btrim(regexp_replace(
    regexp_replace(regexp_replace(name, '\w+://|www\.', ' ', 'gi'), '\.(?=[^\s\d[:punct:]]{2})', '. ', 'g'),
    '\s+', ' ', 'g'))
$$;

-- However it is spaced, also in letters and digits that only look like ours, and whatever stands for one of them that isn't on
-- a plain keyboard. Longer names are refused by their tables; to normalize one takes minutes, in which nothing can stop the
-- database, and to make one plain takes long enough.
create function says_vornacle(name text) returns boolean language sql immutable as $$
  select bool_or(spoken ~* array_to_string(
    letters[:at - 1] || format('(%s|[^ -~])', letters[at]) || letters[at + 1:], '[\W_]*'))
  from (
    select regexp_replace(lower(normalize(left(plain_name(left(name, 1000)), 300), nfkd)), '(?<=\S)m', 'rn', 'g') as spoken
    offset 0 -- once for all letters
  ) said, generate_series(1, 8) at, (select '{[vνѵᴠυʋ],[o0оОοΟᴏօσøөθ],[rгʀɾя],[nпηΝɴոиŋ],[a4@аАαΑᴀɑΛλʌ],[cсСϲᴄ¢],[l1i|ӏіІʟιΙıł],[e3еЕεΕᴇєəɛ]}'::text[]
    as letters) own
$$;
grant execute on function plain_name, says_vornacle to anon, authenticated;

-- Takes the name's column. Who isn't staff can keep a name that staff gave them.
create function check_name() returns trigger language plpgsql as $$
declare name text := to_jsonb(new) ->> tg_argv[0];
begin
  if name is not distinct from to_jsonb(old) ->> tg_argv[0] or char_length(name) > 1000 then -- its table refuses that
    return new;
  elsif auth.uid() is not null and says_vornacle(name) and not is_console() then
    raise exception 'Only our staff may use the name Vornacle' using errcode = 'check_violation';
  end if;
  return jsonb_populate_record(new, jsonb_build_object(tg_argv[0], plain_name(name)));
end $$;
