/*
 * Serves trading signals to the public API, as a filtered list in pages or one by its id. A list
 * query is checked against the filters, its cursor is turned into a time and an id, and both go
 * into one fixed SQL statement as parameters. The list and the single read share their columns and
 * their visibility condition, so a signal left out of the one is not found by the other.
 */
import { z } from "zod";
import { inShape } from "../../server/json-body";
import { inUtc, pageOf, placeOf, type Resource, rowsToRead } from "./resource";

/** Times without a zone are taken as UTC. */
const asUtc = (time: string) => `${time} UTC`;

const noTime = "since must be an ISO 8601 timestamp, such as 2027-01-01T00:00:00Z.";

const filters = z.object({
  provider_id: z.guid("provider_id must be the id of a provider.").optional(),
  asset: z.string().min(1, "asset must be a symbol, such as EUR/USD.").optional(),
  direction: z.enum(["buy", "sell"], "direction must be buy or sell.").optional(),
  status: z
    .enum(["pending", "active", "closed", "cancelled"], "status must be pending, active, closed or cancelled.")
    .optional(),
  since: z
    .union(
      [
        z.iso.datetime({ offset: true }),
        z.iso.datetime({ offset: true, precision: -1 }), // without seconds
        z.union([z.iso.datetime({ local: true }), z.iso.date()]).transform(asUtc),
      ],
      noTime,
    )
    .optional(),
  cursor: z.string().optional(),
});

/** Once a signal runs, its entry is the price at which followers got in. */
const fields = `id, provider_id, asset, direction, coalesce(fill_price, entry_price)::float8 as entry_price, stop_loss::float8,
  to_json(array_remove(array[take_profit_1, take_profit_2, take_profit_3], null)) as take_profits, status,
  ${inUtc("created_at")}`;

/** Leaves out signals whose levels the view hides from the key's owner: without them there is nothing to trade by. */
const visible = "from readable.signals s where s.entry_price is not null";

/**
 * A null parameter switches its filter off, so the text of the statement stays the same. The sort
 * names s.created_at because plain created_at would mean the formatted text in the output. The id
 * settles equal times, and the row comparison follows the same two columns, so the next page
 * starts right behind the last row.
 */
const list = `
  select ${fields} ${visible}
    and ($1::text is null or s.provider_id = ($1::text)::uuid) and ($2::text is null or s.asset = $2)
    and ($3::text is null or s.direction = $3) and ($4::text is null or s.status = $4)
    and ($5::text is null or s.created_at >= ($5::text)::timestamptz)
    and ($6::text is null or (s.created_at, s.id) < (($6::text)::timestamptz, ($7::text)::uuid))
  order by s.created_at desc, s.id desc limit ${rowsToRead}`;

export const signals: Resource = {
  scope: "signals:read",
  async list(sql, query) {
    const { provider_id, asset, direction, status, since, cursor } = inShape(query, filters);
    const place = placeOf(cursor, z.iso.datetime());
    // The order must match $1 to $5 in the statement; the two parts of the cursor follow as $6 and
    // $7.
    const wanted = [provider_id, asset, direction, status, since].map((value) => value ?? null);
    return pageOf(await sql(list, [...wanted, ...place]), "created_at");
  },
  // Adds the analysis, which the list leaves out. Without a matching row the result is undefined.
  async one(sql, id) {
    const [signal] = await sql(`select ${fields}, analysis ${visible} and s.id = ($1::text)::uuid`, [id]);
    return signal;
  },
};
