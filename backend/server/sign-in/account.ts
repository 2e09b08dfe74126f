import { z } from "zod";
import type { Handler } from "../backend";
import { json, Refusal } from "../http";
import { jsonBody } from "../json-body";
import { usualDemoPassword } from "../sample-accounts";
import { refuseTooMany } from "../too-many";
import { emailAddress, newPassword } from "./fields";
import { mailLink, openLink } from "./mailed-links";
import { tellOfPassword } from "./password-letter";
import { hashPassword } from "./passwords";
import { endSessions, openSession, signedInAccount } from "./sessions";
import { type AccountRow, publicUser } from "./users";

/** Opens a link from a mail or a text message. */
export const verify: Handler = async (request, backend) => {
  const { token_hash, type } = await jsonBody(request, z.object({ token_hash: z.string(), type: z.string() }));
  const session = await backend.db.service(async (sql) =>
    openSession(sql, backend, await openLink(sql, token_hash, type, backend.settings), request),
  );
  return json(session);
};

export const getUser: Handler = async (request, backend) =>
  json(publicUser(await backend.db.service((sql) => signedInAccount(sql, request, backend))));

const changes = z.object({
  email: emailAddress.optional(),
  password: newPassword.optional(),
  data: z.record(z.string(), z.unknown()).optional(),
});

/**
 * Changes the password at once, and the address when the link that is mailed there is opened. Of the user's data only
 * the fields that are sent change. The account of a sample can go back to the sample's password.
 */
export const changeUser: Handler = async (request, backend) => {
  const { email, password, data } = await jsonBody(request, changes);
  if (!email && !password && !data) throw new Refusal(400, "Nothing to change", "validation_failed");
  const { id: userId, sample_password } = await backend.db.service((sql) => signedInAccount(sql, request, backend));
  if (email) await refuseTooMany(backend, userId, "new addresses");
  const hashed = password ? await hashPassword(password, sample_password) : null;
  // As somebody's own password it would still open the account when the sample data are off.
  if (sample_password && password === usualDemoPassword && hashed !== sample_password) {
    throw new Refusal(400, "Everybody knows this password. Please choose another one", "validation_failed");
  }
  const changed = await backend.db.service(async (sql) => {
    const { id, session_id } = await signedInAccount(sql, request, backend);
    if (hashed) {
      // Links that were mailed before end with the old password: one of them could move the account to another address.
      await sql("delete from auth.one_time_tokens where user_id = ($1::text)::uuid", [id]);
      await endSessions(sql, id, session_id);
    }
    const [account] = await sql<AccountRow>(
      `update auth.users set updated_at = now(), raw_user_meta_data = raw_user_meta_data || ($4::text)::jsonb,
         encrypted_password = coalesce($2, encrypted_password),
         pending_email = coalesce($3, case when $2 is null then pending_email end)
       where id = ($1::text)::uuid returning *`,
      [id, hashed, email ?? null, JSON.stringify(data ?? {})],
    );
    if (hashed) await tellOfPassword(sql, backend, account as AccountRow);
    if (email) {
      const { siteOrigin } = backend.settings;
      await mailLink(sql, { userId: id, kind: "email_change", to: email, siteOrigin });
    }
    return account as AccountRow;
  });
  return json(publicUser(changed));
};

/** Ends every session of the user, on all devices. */
export const signOut: Handler = async (request, backend) => {
  await backend.db.service(async (sql) => {
    const { id } = await signedInAccount(sql, request, backend);
    await endSessions(sql, id);
  });
  return new Response(null, { status: 204 });
};
