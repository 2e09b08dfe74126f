-- Checks the names of people and groups, which stand in letters, alerts and lists between the service's own words.

-- Mail programs and the assistant make links of what looks like a web address, so names hold none.
create function plain_name(name text) returns text language sql immutable as $$
  select btrim(regexp_replace(
    regexp_replace(regexp_replace(name, '\w+://|www\.', ' ', 'gi'), '\.(?=[^\s\d[:punct:]]{2})', '. ', 'g'),
    '\s+', ' ', 'g'))
$$;

-- A name in small letters, with one letter for all that look like it. Only its beginning is read: tables refuse longer
-- names, and to normalize a very long text takes minutes, in which nothing can stop the database.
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

-- Whether a name says "Vornacle", however it is spaced. Any sign that isn't on a plain keyboard may stand for one of
-- the letters.
create function says_vornacle(name text) returns boolean language sql immutable as $$
  select bool_or(spoken ~ array_to_string(letters[:at - 1] || format('(%s|[^ -~])', letters[at]) || letters[at + 1:], '[\W_]*'))
  -- `offset 0` has it worked out once for all letters
  from (select regexp_replace(letters_of(name), '(?<=\S)m', 'rn', 'g') as spoken offset 0) said,
    generate_series(1, 8) at, (select '{[uv],o,r,n,a,c,l,e}'::text[] as letters) own
$$;

-- How a name looks at a glance, without signs and small marks at letters: two names with the same look can be taken for
-- one another. Null where nothing is left.
create function look_of(name text) returns text language sql immutable set search_path = public, pg_temp as $$
  select nullif(replace(replace(regexp_replace(letters_of(translate(name, '™℠', '')),
    '[\W_\u02b9-\u02ff\u0345\u0591-\u05c7\u0610-\u061a\u0640\u064b-\u065f\u0670]+', '', 'g'), 'm', 'rn'), 'w', 'vv'), '')
$$;
grant execute on function plain_name, letters_of, says_vornacle, look_of to anon, authenticated;

-- Why somebody may not give this name to themselves or their group, or null. A sign that isn't on a plain keyboard can
-- look like any letter, so each letter is tried in its place, and \& leaves it as it is. Scripts from Hebrew to
-- Burmese, Korean and Chinese look like none of these letters.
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

-- Argument: the column of the name. Staff can give others any name, which these can keep. The error's code tells pages
-- at which field to show it.
create function check_name() returns trigger language plpgsql as $$
declare
  name text := to_jsonb(new) ->> tg_argv[0];
  refusal text;
begin
  if name is not distinct from to_jsonb(old) ->> tg_argv[0] or char_length(name) > 1000 then -- the table refuses so long a name
    return new;
  elsif auth.uid() = coalesce((to_jsonb(new) ->> 'user_id')::uuid, auth.uid()) then -- groups have no `user_id`
    refusal := refusal_of_name(name, auth.uid());
    if refusal is not null then raise exception using message = refusal, errcode = '23NAM'; end if;
  end if;
  return jsonb_populate_record(new, jsonb_build_object(tg_argv[0], plain_name(name)));
end $$;
