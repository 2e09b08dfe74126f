/*
 * Serves providers to the public API, as a ranked list in pages and one by one with monthly
 * figures. Both queries read active rows only and share one column list, so a provider looks alike
 * in both except for the history.
 */
import { z } from "zod";
import { inUtc, pageOf, placeOf, type Resource, rowsToRead } from "./resource";

const fields = `id, name, description, avatar_url, specializations, is_verified, trading_style, risk_profile, experience_years,
  win_rate::float8, avg_return::float8, performance_score::float8, total_signals, followers_count,
  subscription_price::float8, subscription_currency, ${inUtc("created_at")}`;

/** Who has no score yet comes last. */
const rank = "coalesce(p.performance_score, -1)";

/**
 * A null `$1` gives the first page. Otherwise score and id are compared as a pair, in the same
 * order as the sorting: after score 70 come the smaller ids with 70, then lower scores, so ties
 * are neither skipped nor repeated.
 */
const list = `
  select ${fields} from readable.providers p
  where p.is_active and ($1::text is null or (${rank}, p.id) < (($1::text)::numeric, ($2::text)::uuid))
  order by ${rank} desc, p.id desc limit ${rowsToRead}`;

/** Ended signals by month, counted as in the provider's own figures. */
const history = `
  select coalesce(json_agg(m order by m.month desc), '[]') from (
    select to_char(closed_at at time zone 'UTC', 'YYYY-MM') as month, count(*) as closed_signals,
      count(*) filter (where result = 'win') as wins, round(avg(pnl_percentage), 2) as avg_return
    from readable.signals
    where provider_id = p.id and is_on_record(status, result, activated_at, is_unproven)
    group by 1
  ) m`;

export const providers: Resource = {
  scope: "providers:read",
  async list(sql, { cursor }) {
    // A null id means that there is no cursor. A null score beside an id is a provider without a
    // score, and becomes the same -1 as in `rank`.
    const [score, id] = placeOf(cursor, z.number().nullable());
    const place = id === null ? [null, null] : [String(score ?? -1), id];
    return pageOf(await sql(list, place), "performance_score");
  },
  async one(sql, id) {
    const one = `select ${fields}, (${history}) as performance_history from readable.providers p
      where p.is_active and p.id = ($1::text)::uuid`;
    const [provider] = await sql(one, [id]);
    return provider;
  },
};
