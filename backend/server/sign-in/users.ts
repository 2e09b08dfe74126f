import { randomUUID } from "node:crypto";

/** A row of auth.users. */
export interface AccountRow {
  id: string;
  email: string | null;
  phone: string | null;
  encrypted_password: string | null;
  sample_password: string | null;
  email_confirmed_at: Date | null;
  raw_user_meta_data: Record<string, unknown>;
  raw_app_meta_data: { google_id?: string };
  created_at: Date;
  updated_at: Date;
}

/** An account as pages see it. */
export function publicUser(account: AccountRow) {
  const { id, email, phone, created_at, updated_at } = account;
  const ways = [
    email && account.encrypted_password && "email",
    account.raw_app_meta_data.google_id && "google",
    phone && "phone",
  ].filter((way) => typeof way === "string" && way !== "");
  return {
    id,
    aud: "authenticated",
    role: "authenticated",
    email: email ?? "",
    phone: phone ?? "",
    user_metadata: account.raw_user_meta_data,
    app_metadata: { provider: ways[0], providers: ways },
    identities: ways.map((provider) => ({
      id,
      identity_id: id,
      user_id: id,
      provider,
      identity_data: { sub: id, email, phone },
      created_at,
      updated_at,
    })),
    created_at,
    updated_at,
  };
}

export type PublicUser = ReturnType<typeof publicUser>;

/**
 * The answer to a sign-up with an address that already has an account: told apart only by its empty
 * identities, which the sign-up page reads.
 */
export function madeUpUser(email: string, data: Record<string, unknown>): PublicUser {
  const now = new Date();
  const account: AccountRow = {
    id: randomUUID(),
    email,
    phone: null,
    encrypted_password: "none",
    sample_password: null,
    email_confirmed_at: null,
    raw_user_meta_data: data,
    raw_app_meta_data: {},
    created_at: now,
    updated_at: now,
  };
  return { ...publicUser(account), identities: [] };
}
