import { z } from "zod";
import { setPrice } from "../../engine/engine";
import { addPapers } from "../../seed/papers";
import type { Backend, Handler } from "../backend";
import type { Database } from "../database";
import { json, Refusal } from "../http";
import { jsonBody } from "../json-body";
import { settleSampleAccounts } from "../sample-accounts";
import { isForOthers } from "../settings";
import { restoreSeed } from "./seed-copy";

/** Everything that was sent to an address or phone number, newest first; without one, everything. */
const outbox = (db: Database, to: string | null) =>
  db.service((sql) =>
    sql(
      `select * from (
         select recipient, kind, link, at, null::jsonb as payload, 'sent' as status from auth.outbox
         union all
         select recipient, template, payload ->> 'link', created_at, payload, status from email_queue
       ) letters
       where $1::text is null or recipient = $1
       order by at desc`,
      [to],
    ),
  );

const newPrice = z.object({ symbol: z.string().min(1), price: z.number().positive().lt(1e15) });

/**
 * Whether a request comes from this machine. A proxy's doesn't, nor does one under another host name, by which any page
 * could reach this address.
 */
const isFromHere = ({ headers }: Request, { origin }: Backend) =>
  headers.get("host") === new URL(origin).host &&
  !["forwarded", "via", "x-forwarded-for", "x-forwarded-host", "x-real-ip"].some((name) => headers.has(name));

/**
 * What tests and tools need besides the hosted service's own calls. It reads everybody's mails, so that it answers this
 * machine alone, and nobody where the site is for others.
 */
export const dev: Handler = async (request, backend, url) => {
  if (isForOthers(backend.settings)) return json({ message: "Not found" }, 404);
  if (!isFromHere(request, backend)) throw new Refusal(403, `Only ${backend.origin} answers this, to this machine`);
  // Tools send no origin. A page from anywhere could otherwise wipe the data of whoever opens it.
  const origin = request.headers.get("origin");
  if (origin && origin !== backend.origin) throw new Refusal(403, "Other sites may not call this");
  const call = `${request.method} ${url.pathname}`;
  if (call === "GET /_dev/outbox") return json(await outbox(backend.db, url.searchParams.get("to")));
  if (call === "POST /_dev/price") {
    const { symbol, price } = await jsonBody(request, newPrice);
    await setPrice(backend, symbol, price);
    return json({ symbol, price });
  }
  if (call === "POST /_dev/reset") {
    await restoreSeed(backend.db);
    await settleSampleAccounts(backend.db, backend.settings);
    await addPapers(backend);
    return json({});
  }
  return json({ message: "Not found" }, 404);
};
