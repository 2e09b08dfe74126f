-- What people call themselves and their groups stands in letters, alerts and lists, between the service's own words.

-- Mail programs and the assistant make links of what looks like a web address, so names hold none.
create function plain_name(name text) returns text language sql immutable as $$
  select btrim(regexp_replace(
    regexp_replace(regexp_replace(name, '\w+://|www\.', ' ', 'gi'), '\.(?=[^\s\d[:punct:]]{2})', '. ', 'g'),
    '\s+', ' ', 'g'))
$$;

-- Small letters, with one for all that look like it. Longer names are refused by their tables; to normalize one takes minutes,
-- in which nothing can stop the database, and to make one plain takes long enough.
create function letters_of(name text) returns text language sql immutable as $$
  select lower(translate(normalize(left(plain_name(left(name, 1000)), 300), nfkd), string_agg(others, ''),
    string_agg(repeat(letter, length(others)), '')))
  from (values ('a', '4@аАαΑᴀɑɒΛλʌ'), ('b', '8вВβΒʙЬь'), ('c', 'сСϲϹᴄ¢'), ('d', 'ԁᴅđĐɗ'), ('e', '3еЕεΕᴇєЄəƏɛ€'), ('f', 'ϝꜰƒ'),
    ('g', 'ɡɢց'), ('h', 'нНΗһҺʜհħĦ'), ('j', 'јЈϳᴊ'), ('k', 'кКκΚᴋ'), ('l', 'iI1|ӏӀіІʟιΙıłŁɪ'), ('m', 'мМΜᴍ'), ('n', 'пПΝηɴոиИŋŊ'),
    ('o', '0оОοΟᴏօσøØөӨθΘ'), ('p', 'рРρΡᴘ'), ('q', 'ԛԚզ'), ('r', 'гГʀɾяЯ'), ('s', '5$ѕЅꜱՏ'), ('t', 'тТτΤᴛŧŦ'), ('u', 'υʋսᴜ'), ('v', 'νѵѴᴠ'),
    ('w', 'ԝԜᴡω'), ('x', 'хХχΧ×'), ('y', 'уУүҮΥγʏ'), ('z', 'Ζᴢ'),
    (' ', e'\u115f\u1160') -- letters that nobody sees
  ) alike (letter, others)
$$;

-- However it is spaced, and whatever stands for one of its letters that isn't on a plain keyboard.
create function says_vornacle(name text) returns boolean language sql immutable as $$
  select bool_or(spoken ~ array_to_string(letters[:at - 1] || format('(%s|[^ -~])', letters[at]) || letters[at + 1:], '[\W_]*'))
  from (select regexp_replace(letters_of(name), '(?<=\S)m', 'rn', 'g') as spoken offset 0) said, -- once for all letters
    generate_series(1, 8) at, (select '{[uv],o,r,n,a,c,l,e}'::text[] as letters) own
$$;

-- Two names with the same look can be taken for one another: signs and small marks at a letter tell none apart. Null where
-- nothing else is left.
create function look_of(name text) returns text language sql immutable set search_path = public, pg_temp as $$
  select nullif(replace(replace(regexp_replace(letters_of(translate(name, '™℠', '')),
    '[\W_\u02b9-\u02ff\u0345\u0591-\u05c7\u0610-\u061a\u0640\u064b-\u065f\u0670]+', '', 'g'), 'm', 'rn'), 'w', 'vv'), '')
$$;
grant execute on function plain_name, letters_of, says_vornacle, look_of to anon, authenticated;

-- Why somebody may not call themselves or their group so, if there is a reason. Here, too, any letter may stand for one that
-- isn't on a plain keyboard: \& is that one itself. Scripts from Hebrew to Burmese, Korean and Chinese look like none of these.
create function refusal_of_name(name text, _owner uuid) returns text
language sql stable security definer set search_path = public, pg_temp as $$
  select case
    when says_vornacle(name) and not is_console() then 'Only our staff may use the name Vornacle'
    when exists (
      select from providers p where is_verified and user_id <> _owner and look_of(p.name) = any (array(
        select regexp_replace(look_of(refusal_of_name.name), '[^ -~\u0590-\u109f\u1100-\u11ff\u2e80-\ua4cf]', letter)
        from regexp_split_to_table('\& 2 6 7 9 a b c d e f g h j k l n o p q r s t u v x y z', ' ') letter))
    ) then 'A verified provider has this name. Add something that tells you apart.'
  end
$$;
grant execute on function refusal_of_name to authenticated;

-- Takes the name's column. Staff give others any name, which these can keep. The refusal's code tells pages at which field it
-- belongs.
create function check_name() returns trigger language plpgsql as $$
declare
  name text := to_jsonb(new) ->> tg_argv[0];
  refusal text;
begin
  if name is not distinct from to_jsonb(old) ->> tg_argv[0] or char_length(name) > 1000 then -- its table refuses that
    return new;
  elsif auth.uid() = coalesce((to_jsonb(new) ->> 'user_id')::uuid, auth.uid()) then -- groups have none
    refusal := refusal_of_name(name, auth.uid());
    if refusal is not null then raise exception using message = refusal, errcode = '23NAM'; end if;
  end if;
  return jsonb_populate_record(new, jsonb_build_object(tg_argv[0], plain_name(name)));
end $$;
