import type { Backend } from "../backend";
import type { Sql } from "../database";
import { queueMail } from "../mail/send-mail";
import type { AccountRow } from "./users";

/**
 * What still gives access after the password has changed, and the page that ends it. A thief may have chosen the names,
 * so no part of them becomes a link. Of a webhook's address only the host is told, since the rest may be a secret.
 */
const stillOpen = `
  select what, path, way, string_agg(name, e'\\n' order by name) as names from (
    select 'API keys', '/settings?tab=api_keys', 'See and revoke them', key_prefix || '… ' || plain_name(label)
      from public_api_keys
      where user_id = ($1::text)::uuid and is_active and (expires_at is null or expires_at > now()) and may_use_api(user_id)
    union all
    select 'Keys of your trading terminal', '/ea-setup', 'See and revoke them', key_prefix || '… ' || plain_name(label)
      from ea_api_keys where user_id = ($1::text)::uuid and is_active
    union all
    select 'Webhook', '/alert-settings', 'See and remove it', plain_name(substring(webhook_url from '^\\w+://(?:[^/?#]*@)?([^/?#]*)'))
      from signal_alert_preferences where user_id = ($1::text)::uuid and webhook_url is not null and may_use_api(user_id)
  ) own (what, path, way, name) group by 1, 2, 3 order by 1`;

/** Tells the owner of an account that it has a new password, also when somebody else has chosen it. */
export async function tellOfPassword(sql: Sql, backend: Backend, { id, email }: AccountRow): Promise<void> {
  if (!email) return; // signs in by phone
  // Changing the password again and again neither fills a mailbox nor fails.
  if (!(await backend.shared.limit("password letters", 10, 3600).allows(id))) return;
  const { siteOrigin } = backend.settings;
  const open = await sql<{ what: string; path: string; way: string; names: string }>(stillOpen, [id]);
  await queueMail(sql, backend, {
    to: email,
    template: "password-changed",
    subject: "Your password was changed",
    paragraphs: [
      "The password of your Vornacle account was changed, and all other devices were signed out. If it wasn't you, choose another one at once, and write to us.",
      ...(open.length > 0 ? ["These still work as before. End what you don't know:"] : []),
      ...open.map(({ what, path, way, names }) => ({
        by: what,
        quote: names,
        link: { label: way, href: siteOrigin + path },
      })),
    ],
    action: { label: "Choose another password", href: `${siteOrigin}/auth?mode=forgot-password` },
  });
}
