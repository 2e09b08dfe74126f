import type { Backend } from "../server/backend";
import type { Sql } from "../server/database";
import { queueMail } from "../server/mail/send-mail";
import { raiseAlert, resolveAlert } from "../server/system-alerts";

const code = "PRICE_FEED_SILENT";

/**
 * Whether most markets are closed: from Friday to Sunday, five in the afternoon in New York. Seven hours later that is
 * midnight, so the weekday tells it.
 */
const sleep = (at: string) =>
  `extract(isodow from (${at}) at time zone 'America/New_York' + interval '7 hours') in (6, 7)`;

/**
 * Since when the feed has been silent though it should send prices. At weekends that is so if it has coins, which are
 * traded on all days. After a start the feed has two minutes to come back, since it can't send while no backend runs.
 */
const silence = `
  select in_words(last.at) as since
  from (select ($1::text)::timestamptz as now) asked, (select max(received_at) as at from live_prices) last
  where last.at < now - interval '5 minutes'
    and exists (select from evaluation_cycles where started_at between now - interval '3 minutes' and now - interval '2 minutes')
    and (not (${sleep("now")} or ${sleep("now - interval '5 minutes'")})
      or exists (select from live_prices where received_at > last.at - interval '1 minute' and symbol ~ '^(BTC|ETH)USD|USDT$'))`;

export async function silentSince(sql: Sql, at = "now"): Promise<string | undefined> {
  const [found] = await sql<{ since: string }>(silence, [at]);
  return found?.since;
}

const isBack = `
  select from system_alerts where error_code = '${code}' and status <> 'resolved'
    and created_at < (select max(received_at) from live_prices)`;

/**
 * Tells staff and the operator when prices stop coming in, since no signal ends without them, and staff when they are
 * back.
 */
export function watchFeed(backend: Backend): Promise<void> {
  const { operatorEmail, siteOrigin } = backend.settings;
  return backend.db.service(async (sql) => {
    if ((await sql(isBack)).length > 0) await resolveAlert(sql, code, "Prices are coming in again.");
    const since = await silentSince(sql);
    if (!since) return;
    const title = "No prices are coming in";
    const text = `The last one came on ${since}. Until they are back, no order is filled and no signal ends by itself.`;
    const isNews = await raiseAlert(sql, { code, title, text, severity: "critical" });
    if (!isNews || !operatorEmail) return;
    await queueMail(sql, backend, {
      to: operatorEmail,
      template: "silent-feed",
      subject: title,
      paragraphs: [text],
      action: { label: "See the engine", href: `${siteOrigin}/admin/engine-health` },
      // One mail an hour at most, also if the feed comes and goes, or staff resolve the alert too early.
      idempotencyKey: `silent-feed-${since.split(":")[0]}`,
    });
  });
}
