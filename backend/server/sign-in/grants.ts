import { z } from "zod";
import type { Backend, Handler } from "../backend";
import { inTurn } from "../database";
import { json, Refusal } from "../http";
import { jsonBody } from "../json-body";
import { googleAccount } from "./google";
import { admitAccount } from "./new-accounts";
import { openSession, renewSession, type Session } from "./sessions";
import type { AccountRow } from "./users";
import { credentials, withPassword } from "./with-password";

const byPassword = async (request: Request, backend: Backend): Promise<Session> =>
  withPassword(request, backend, await jsonBody(request, credentials), (sql, account) =>
    openSession(sql, backend, account, request),
  );

async function byRefreshToken(request: Request, backend: Backend): Promise<Session> {
  const { refresh_token } = await jsonBody(request, z.object({ refresh_token: z.string() }));
  return renewSession(backend, refresh_token);
}

/** Google has tested the address, so an account that was never confirmed loses what a stranger may have typed for it. */
const joinGoogle = `
  update auth.users set updated_at = now(), email_confirmed_at = coalesce(email_confirmed_at, now()),
    encrypted_password = case when email_confirmed_at is not null then encrypted_password end,
    raw_user_meta_data = case when email_confirmed_at is not null then raw_user_meta_data else ($3::text)::jsonb end,
    raw_app_meta_data = raw_app_meta_data || jsonb_build_object('google_id', $1::text)
  where id = (
    select id from auth.users where raw_app_meta_data ->> 'google_id' = $1 or email = $2
    order by raw_app_meta_data ->> 'google_id' = $1 desc nulls last limit 1)
  returning *`;

const newFromGoogle = `
  insert into auth.users (email, email_confirmed_at, raw_app_meta_data, raw_user_meta_data)
  values ($2, now(), jsonb_build_object('google_id', $1::text), ($3::text)::jsonb)
  returning *`;

async function byGoogle(request: Request, backend: Backend): Promise<Session> {
  const body = await jsonBody(
    request,
    z.object({ provider: z.literal("google"), id_token: z.string(), nonce: z.string() }),
  );
  const { id, email, name, picture } = await googleAccount(body.id_token, body.nonce, backend.settings);
  const person = [id, email, JSON.stringify({ full_name: name, avatar_url: picture })];
  return backend.db.service(async (sql) => {
    await inTurn(sql, "account", email); // two tabs make one account
    const [known] = await sql<AccountRow>(joinGoogle, person);
    if (!known) await admitAccount(request, backend);
    const [account = known] = known ? [] : await sql<AccountRow>(newFromGoogle, person);
    if (!account) throw new Error("No account was made for a Google sign-in");
    return openSession(sql, backend, account, request);
  });
}

const grants: Record<string, (request: Request, backend: Backend) => Promise<Session>> = {
  password: byPassword,
  refresh_token: byRefreshToken,
  id_token: byGoogle,
};

/** `POST token`: a session for a password, an earlier session or another service's word. */
export const token: Handler = async (request, backend, url) => {
  const kind = url.searchParams.get("grant_type") ?? "";
  const grant = Object.hasOwn(grants, kind) ? grants[kind] : undefined;
  if (!grant) throw new Refusal(400, "Unknown grant type", "validation_failed");
  return json(await grant(request, backend));
};
