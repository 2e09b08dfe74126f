import type { Sql } from "../database";
import { Refusal } from "../http";
import { digestOf, newSecret } from "../secrets";
import type { Settings } from "../settings";
import type { AccountRow } from "./users";

/** Where each link leads after it was opened, and how long it can be. */
const kinds = {
  signup: { next: "/", lasts: "1 day" },
  recovery: { next: "/reset-password", lasts: "1 hour" },
  email_change: { next: "/settings", lasts: "1 day" },
  // The sign-in page leads on to the onboarding, for those who haven't finished it.
  magiclink: { next: "/auth", lasts: "1 day" },
};

export type LinkKind = keyof typeof kinds;

interface Letter {
  userId: string;
  kind: LinkKind;
  /** The address or phone number that the link proves. */
  to: string;
  siteOrigin: string;
  /** Where it leads instead: the address that the page asked for, which counts only when it is one of the site. */
  wanted?: string | null;
}

function pathOnSite(address: string | null | undefined, siteOrigin: string): string | null {
  if (!address || !URL.canParse(address)) return null;
  const { origin, pathname, search, hash } = new URL(address);
  return origin === new URL(siteOrigin).origin && !pathname.startsWith("//") ? pathname + search + hash : null;
}

/** So few, since anybody can have links sent to somebody else's address. */
const mostInAnHour = 5;

const newLink = `
  insert into auth.one_time_tokens (digest, user_id, kind, sent_to, expires_at)
  select $1, ($2::text)::uuid, $3, $4, now() + ($5::text)::interval where ($6::text)::int > (
    select count(*) from auth.one_time_tokens
    where user_id = ($2::text)::uuid and kind = $3 and sent_to = $4 and created_at > now() - interval '1 hour')
  returning digest`;

/**
 * Mails a link that signs in once. Earlier links stay good until one of them is used. Once many were asked for, no
 * other is sent, and the caller isn't told.
 */
export async function mailLink(sql: Sql, { userId, kind, to, siteOrigin, wanted }: Letter): Promise<void> {
  const { secret, digest } = newSecret();
  const { next, lasts } = kinds[kind];
  await sql("select from auth.users where id = ($1::text)::uuid for no key update", [userId]); // or two would count alike
  await sql("delete from auth.one_time_tokens where user_id = ($1::text)::uuid and kind = $2 and expires_at < now()", [
    userId,
    kind,
  ]);
  const [made] = await sql(newLink, [digest, userId, kind, to, lasts, String(mostInAnHour)]);
  if (!made) return;
  const query = new URLSearchParams({ token_hash: secret, type: kind, next: pathOnSite(wanted, siteOrigin) ?? next });
  await sql("insert into auth.outbox (recipient, kind, link) values ($1, $2, $3)", [
    to,
    kind,
    `${siteOrigin}/auth/verify?${query}`,
  ]);
}

const confirmEmail = `email_confirmed_at = coalesce(email_confirmed_at, now())
  where id = ($1::text)::uuid and email = $2`;

/** What opening a link proves. A link sent to an address that the account has left proves nothing. */
const proofs: Record<LinkKind, string> = {
  signup: confirmEmail,
  recovery: confirmEmail,
  email_change: `email = pending_email, pending_email = null, email_confirmed_at = now()
    where id = ($1::text)::uuid and pending_email = $2 and not exists (select from auth.users where email = $2)`,
  magiclink: `phone_confirmed_at = coalesce(phone_confirmed_at, now())
    where id = ($1::text)::uuid and phone = $2`,
};

/**
 * A confirmed address belongs to whoever reads its mails, whoever else has signed up with it. So a password counts only
 * where a single one was typed for it, and not where it was forgotten before the address was confirmed.
 */
const useUp = `
  with link as (
    delete from auth.one_time_tokens
    where digest = $1 and expires_at > now() and (kind = $2 or $2 = 'email' and kind in ('signup', 'magiclink'))
    returning *
  ), beginning as (
    update auth.users u set
      encrypted_password = case when kind <> 'recovery' and not has_rival_passwords then encrypted_password end,
      raw_user_meta_data = case when has_rival_passwords then '{}' else raw_user_meta_data end
    from link where u.id = link.user_id and num_nonnulls(u.email_confirmed_at, u.phone_confirmed_at) = 0
  )
  select user_id, kind, sent_to from link`;

/** Locks the account: of several links that are opened at once only the first one counts. */
const awaitOwner = `
  select email from auth.users where id = (select user_id from auth.one_time_tokens where digest = $1) for no key update`;

/** A thief with an open session could move the account to an address of their own, so the old address is told. */
const tellOldAddress = "insert into auth.outbox (recipient, kind, link) values ($1, 'email_changed', $2)";

/**
 * Makes whoever reads the operator's mails the first administrator. Only an administrator can move an account to that
 * address: a member could otherwise have their own account appointed.
 */
async function admitOperator(sql: Sql, id: string, kind: LinkKind): Promise<AccountRow | undefined> {
  if (kind !== "email_change") await sql("select appoint_first_administrator(($1::text)::uuid)", [id]);
  const [account] = await sql<AccountRow>(
    "select * from auth.users where id = ($1::text)::uuid and ($2 <> 'email_change' or is_admin(id))",
    [id, kind],
  );
  return account;
}

/** Uses a link up and gives the account it signs in to. The type "email" stands for every link that only signs in. */
export async function openLink(sql: Sql, secret: string, type: string, settings: Settings): Promise<AccountRow> {
  const { siteOrigin, adminEmail } = settings;
  const [owner] = await sql<Pick<AccountRow, "email">>(awaitOwner, [digestOf(secret)]);
  const [link] = await sql<{ user_id: string; kind: LinkKind; sent_to: string }>(useUp, [digestOf(secret), type]);
  if (link) {
    await sql("delete from auth.one_time_tokens where user_id = ($1::text)::uuid and kind = $2", [
      link.user_id,
      link.kind,
    ]);
  }
  let [account] = link
    ? await sql<AccountRow>(`update auth.users set updated_at = now(), ${proofs[link.kind]} returning *`, [
        link.user_id,
        link.sent_to,
      ])
    : [];
  if (account && link?.sent_to === adminEmail) account = await admitOperator(sql, account.id, link.kind);
  if (!account) throw new Refusal(403, "Email link is invalid or has expired", "otp_expired");
  if (owner?.email && owner.email !== account.email) await sql(tellOldAddress, [owner.email, `${siteOrigin}/contact`]);
  return account;
}
