import { createHmac } from "node:crypto";
import { attempt } from "../server/attempt";
import type { Backend } from "../server/backend";
import { type Network, postOutside } from "./post-outside";

/** Posts that are due. Somebody who has lost the plan or is banned gets none, not even a second try. */
const due = `
  way = 'webhook' and tries < 3 and try_at <= now() and created_at > now() - interval '10 minutes' and may_use_api(user_id)`;

const whoIsDue = `
  with dropped as (delete from alerts_to_send where way = 'webhook' and created_at <= now() - interval '10 minutes')
  select distinct user_id as id from alerts_to_send where ${due} and user_id <> all (($1::text)::uuid[])`;

/** Counts the try before it is made, and says when the next one is: a minute after the first, four after the second. */
const nextPost = `
  update alerts_to_send a set tries = tries + 1, try_at = now() + (tries + 1) ^ 2 * interval '1 minute'
  from alert_events e join signals s on s.id = e.signal_id join providers p on p.id = s.provider_id
    join alert_kinds() k using (kind), signal_alert_preferences w
  where a.way = 'webhook' and a.user_id = ($1::text)::uuid and e.id = a.event_id
    and a.try_at <= now() -- not if another backend has taken it in the same moment
    and w.user_id = a.user_id and w.webhook_url is not null
    and a.event_id = (select min(event_id) from alerts_to_send where ${due} and user_id = ($1::text)::uuid)
  returning e.id::text as event, a.tries, w.webhook_url as address, w.webhook_secret as secret, e.message, json_build_object(
    'event', k.webhook, 'signal_id', s.id, 'provider_id', p.id, 'provider', p.name, 'asset', s.asset, 'direction', s.direction,
    'pnl_percentage', case when k.webhook in ('tp_hit', 'sl_hit') then s.pnl_percentage end, 'created_at', e.created_at) as fields`;

/** Staff see only the host of an address that fails: the rest of it is often a secret. */
const noteFailure = `
  insert into signal_dispatch_failures (signal_id, destination, attempt_count, last_error)
  select id, $2, ($3::text)::integer, $4 from signals where id = ($1::text)::uuid for key share`;

interface Post {
  event: string;
  tries: number;
  address: string;
  secret: string | null;
  message: string;
  /** Without anything that a premium signal hides. */
  fields: { signal_id: string; created_at: string };
}

/**
 * Posts to the webhooks of Elite members what they are told of. Each member has a turn of their own, so that a slow
 * webhook holds up nobody else.
 */
export class Webhooks {
  readonly busy = new Map<string, Promise<unknown>>();
  private isClosed = false;

  constructor(
    private readonly backend: Pick<Backend, "db" | "settings">,
    private readonly network?: Network,
  ) {}

  /** Starts a turn for everybody with something new, without waiting for it to end. */
  async begin(): Promise<void> {
    const { db } = this.backend;
    const people = await db.service((sql) => sql<{ id: string }>(whoIsDue, [`{${[...this.busy.keys()]}}`]));
    for (const { id } of people) {
      const turn = attempt(db, "webhooks", () => this.writeTo(id)).finally(() => this.busy.delete(id));
      this.busy.set(id, turn);
    }
  }

  /** Waits for posts that are under way, and begins no others. */
  async close(): Promise<void> {
    this.isClosed = true;
    await Promise.all(this.busy.values());
  }

  private async writeTo(userId: string): Promise<void> {
    const { db } = this.backend;
    while (!this.isClosed) {
      const [post] = await db.service((sql) => sql<Post>(nextPost, [userId]));
      if (!post) return;
      const isTaken = await this.send(post).catch(() => null);
      if (!isTaken && post.tries < 3) continue;
      await db.service(async (sql) => {
        await sql(
          `delete from alerts_to_send where way = 'webhook' and user_id = ($1::text)::uuid and event_id = ($2::text)::bigint`,
          [userId, post.event],
        );
        if (isTaken) return;
        const error = isTaken === null ? "No answer" : "Not accepted";
        await sql(noteFailure, [
          post.fields.signal_id,
          URL.canParse(post.address) ? new URL(post.address).host : "No address",
          `${post.tries}`,
          error,
        ]);
      });
    }
  }

  private async send({ address, secret, message, fields }: Post): Promise<boolean> {
    const url = `${this.backend.settings.siteOrigin}/signals/${fields.signal_id}`;
    const text = `${message}\n${url}`;
    const body = JSON.stringify({
      // Chat services show `content` or `text`. `allowed_mentions` keeps a name such as "@everyone" from calling
      // everybody there.
      content: text,
      text: text.replaceAll("<", "&lt;"),
      allowed_mentions: { parse: [] },
      ...fields,
      created_at: new Date(fields.created_at).toISOString(),
      url,
    });
    const signature = secret && createHmac("sha256", secret).update(body).digest("hex");
    return postOutside(
      address,
      body,
      { "content-type": "application/json", ...(signature && { "x-vornacle-signature": signature }) },
      this.network,
    );
  }
}
