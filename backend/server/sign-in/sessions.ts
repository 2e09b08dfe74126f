import type { Backend } from "../backend";
import type { Sql } from "../database";
import { Refusal } from "../http";
import { digestOf, newSecret } from "../secrets";
import { callerOf } from "../tokens";
import { refuseTooMany } from "../too-many";
import { rememberPlace } from "./places";
import { type AccountRow, type PublicUser, publicUser } from "./users";

const accessSeconds = 3600;

export interface Session {
  access_token: string;
  token_type: "bearer";
  expires_in: number;
  expires_at: number;
  refresh_token: string;
  user: PublicUser;
}

async function issue(sql: Sql, backend: Backend, account: AccountRow, sessionId: string): Promise<Session> {
  await refuseTooMany(backend, account.id, "sessions");
  const { secret, digest } = newSecret();
  await sql("insert into auth.refresh_tokens (token_digest, session_id) values ($1, ($2::text)::uuid)", [
    digest,
    sessionId,
  ]);
  const user = publicUser(account);
  const now = Math.floor(Date.now() / 1000);
  const expires_at = now + accessSeconds;
  const access_token = backend.tokens.sign({
    sub: user.id,
    role: user.role,
    aud: user.aud,
    iat: now,
    exp: expires_at,
    email: user.email,
    session_id: sessionId,
    user_metadata: user.user_metadata,
  });
  return { access_token, token_type: "bearer", expires_in: accessSeconds, expires_at, refresh_token: secret, user };
}

async function refuseBanned(sql: Sql, userId: string): Promise<void> {
  const [account] = await sql(
    `select is_banned(id) as is_banned, ' until ' || in_words(banned_until(id)) as until, closed_at
     from auth.users where id = ($1::text)::uuid`,
    [userId],
  );
  if (account?.closed_at) throw new Refusal(403, "The account is gone", "user_not_found");
  if (account?.is_banned) throw new Refusal(403, `Your account is suspended${account.until ?? ""}`, "user_banned");
}

/** Every way of signing in ends here. */
export async function openSession(sql: Sql, backend: Backend, account: AccountRow, request: Request): Promise<Session> {
  await sql("update auth.users set last_sign_in_at = now() where id = ($1::text)::uuid", [account.id]);
  await refuseBanned(sql, account.id); // a ban at the same moment comes before this look, or ends the session afterwards
  await rememberPlace(sql, request, account);
  const [session] = await sql("insert into auth.sessions (user_id) values (($1::text)::uuid) returning id", [
    account.id,
  ]);
  return issue(sql, backend, account, session?.id);
}

/**
 * A refresh token works once. Within ten seconds a second use passes too: two tabs may renew together, and an
 * answer may get lost. Later it means that somebody else holds a copy, so the session ends.
 */
export async function renewSession(backend: Backend, refreshToken: string): Promise<Session> {
  const session = await backend.db.service(async (sql) => {
    const [known] = await sql(
      `select t.session_id, t.used_at < now() - interval '10 seconds' as stale
       from auth.refresh_tokens t join auth.sessions s on s.id = t.session_id
       where t.token_digest = $1 for update of s`, // it may be ending
      [digestOf(refreshToken)],
    );
    if (!known) throw new Refusal(400, "Invalid Refresh Token: Refresh Token Not Found", "refresh_token_not_found");
    if (known.stale) {
      await sql("delete from auth.sessions where id = ($1::text)::uuid", [known.session_id]);
      return null; // an error thrown here would take back the deletion of the session
    }
    await sql("update auth.refresh_tokens set used_at = coalesce(used_at, now()) where token_digest = $1", [
      digestOf(refreshToken),
    ]);
    const [account] = await sql<AccountRow>(
      "select u.* from auth.users u join auth.sessions s on s.user_id = u.id where s.id = ($1::text)::uuid",
      [known.session_id],
    );
    if (!account) throw new Error("A session without its account");
    await refuseBanned(sql, account.id);
    return issue(sql, backend, account, known.session_id);
  });
  if (!session) throw new Refusal(400, "Invalid Refresh Token: Already Used", "refresh_token_already_used");
  return session;
}

/** Who calls the sign-in service, and in which session. The access token may outlive it. */
export async function signedInAccount(
  sql: Sql,
  request: Request,
  backend: Backend,
): Promise<AccountRow & { session_id: string }> {
  const { claims } = callerOf(request, backend);
  if (!claims.sub) throw new Refusal(401, "This call needs a signed-in user", "no_authorization");
  const [account] = await sql<AccountRow & { session_id: string }>(
    `select u.*, s.id as session_id from auth.users u join auth.sessions s on s.user_id = u.id
     where u.id = ($1::text)::uuid and s.id = ($2::text)::uuid`,
    [claims.sub, claims.session_id ?? null],
  );
  if (account) return account;
  const [user] = await sql("select 1 from auth.users where id = ($1::text)::uuid", [claims.sub]);
  if (!user) throw new Refusal(403, "The account is gone", "user_not_found");
  throw new Refusal(403, "The session has ended", "session_not_found");
}

/** On all devices, or on all but the one with the session that is kept. */
export async function endSessions(sql: Sql, userId: string, kept: string | null = null): Promise<void> {
  await sql("delete from auth.sessions where user_id = ($1::text)::uuid and id is distinct from ($2::text)::uuid", [
    userId,
    kept,
  ]);
}
