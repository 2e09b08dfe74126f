#!/bin/sh
# Takes all rows of a marketplace's database over into another one, which a newer version has just made. Wholly or not at
# all, for a superuser of the server: take-over-rows.sh OLD NEW
set -e
old=$1 new=$2
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT

# The old rows meet the new rules of their tables, but no trigger that would tell of them or count them once more. That
# tables point at each other in circles, of which pg_dump warns, does no harm then.
rows_of() {
  pg_dump --data-only --disable-triggers "$@" 2> "$folder/said.txt" || { cat "$folder/said.txt" >&2; exit 1; }
}

psql -X -v ON_ERROR_STOP=1 -At "$new" > "$folder/emptying.sql" -c "
  select 'truncate ' || string_agg(format('%I.%I', schemaname, tablename), ', ') || ';'
  from pg_tables where schemaname in ('auth', 'public', 'storage')"
rows_of -n auth -n public -n storage "$old" > "$folder/rows.sql"
# Settings that the old version didn't have yet.
rows_of --inserts --on-conflict-do-nothing -t 'public.*_settings' -t 'public.*_configs' "$new" > "$folder/settings.sql"

cd "$folder"
# Messages that were taken back before their text went with them.
cat > emptied.sql << 'END'
set search_path = public;
update direct_messages set deleted_at = deleted_at where deleted_at is not null and content <> '';
update chat_group_messages set deleted_at = deleted_at where deleted_at is not null and content <> '';
END
psql -X -q -1 -v ON_ERROR_STOP=1 "$new" -f emptying.sql -f rows.sql -f settings.sql -f emptied.sql > done.txt
echo "$new holds all rows of $old."
