import { z } from "zod";
import type { Backend, Handler } from "../backend";
import { json, Refusal } from "../http";
import { jsonBody } from "../json-body";
import { visitorOf } from "../read-request";
import { isForOthers } from "../settings";
import { refuseTooMany } from "../too-many";
import { emailAddress, metadata, newPassword } from "./fields";
import { mailLink } from "./mailed-links";
import { hashPassword } from "./passwords";
import { type AccountRow, madeUpUser, publicUser } from "./users";

/**
 * Limits the new accounts of a household. Turns and limits are counted for each account, so somebody with many of them
 * would have as many times more.
 */
export const admitAccount = (request: Request, backend: Backend): Promise<void> =>
  refuseTooMany(backend, visitorOf(request)[0], "accounts of a household");

/** As long as an address isn't confirmed, a new sign-up with it replaces the one before. */
const newAccount = `
  insert into auth.users (email, encrypted_password, raw_user_meta_data) values ($1, $2, ($3::text)::jsonb)
  on conflict (email) do update
    set encrypted_password = excluded.encrypted_password, raw_user_meta_data = excluded.raw_user_meta_data,
      has_rival_passwords = users.has_rival_passwords or users.encrypted_password is distinct from excluded.encrypted_password,
      created_at = now(), updated_at = now()
    where users.email_confirmed_at is null
  returning *`;

export const signUp: Handler = async (request, backend, url) => {
  const { db, settings } = backend;
  const body = await jsonBody(request, z.object({ email: emailAddress, password: newPassword, data: metadata }));
  await admitAccount(request, backend);
  const { email, data } = body;
  const [known] = await db.service((sql) =>
    sql("select encrypted_password from auth.users where email = $1 and email_confirmed_at is null", [email]),
  );
  const password = await hashPassword(body.password, known?.encrypted_password);
  const user = await db.service(async (sql) => {
    const [account] = await sql<AccountRow>(newAccount, [email, password, JSON.stringify(data)]);
    if (!account) return madeUpUser(email, data);
    await mailLink(sql, {
      userId: account.id,
      kind: "signup",
      to: email,
      siteOrigin: settings.siteOrigin,
      wanted: url.searchParams.get("redirect_to"),
    });
    return publicUser(account);
  });
  return json(user);
};

/** Sends the sign-up link again. The answer doesn't tell whether there is such an account. */
export const resend: Handler = async (request, { db, settings: { siteOrigin } }, url) => {
  const { email } = await jsonBody(request, z.object({ type: z.literal("signup"), email: emailAddress }));
  await db.service(async (sql) => {
    const [account] = await sql("select id from auth.users where email = $1 and email_confirmed_at is null", [email]);
    const wanted = url.searchParams.get("redirect_to");
    if (account) await mailLink(sql, { userId: account.id, kind: "signup", to: email, siteOrigin, wanted });
  });
  return json({});
};

const phoneNumber = z
  .string()
  .regex(/^\+?\d{10,15}$/, "Please enter a valid phone number with country code")
  .transform((typed) => `+${typed.replace("+", "")}`);

/** Signs in by phone: the message holds a link, and a new number gets its account with the first one. */
export const sendPhoneLink: Handler = async (request, { db, settings }) => {
  const { phone, data, create_user } = await jsonBody(
    request,
    z.object({ phone: phoneNumber, data: metadata, create_user: z.boolean().default(true) }),
  );
  // Nothing sends text messages: they can only be read in a developer's outbox.
  if (isForOthers(settings)) {
    throw new Refusal(
      422,
      "We can't send text messages yet. Please sign in with your email.",
      "phone_provider_disabled",
    );
  }
  await db.service(async (sql) => {
    if (create_user) {
      await sql(
        `insert into auth.users (phone, raw_user_meta_data) values ($1, ($2::text)::jsonb) on conflict (phone) do nothing`,
        [phone, JSON.stringify(data)],
      );
    }
    const [account] = await sql("select id from auth.users where phone = $1", [phone]);
    if (account) {
      await mailLink(sql, { userId: account.id, kind: "magiclink", to: phone, siteOrigin: settings.siteOrigin });
    }
  });
  return json({});
};
