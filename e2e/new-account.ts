/*
 * Talks to the backend over HTTP, without a browser, to prepare accounts and to look at what was
 * stored. `newAccount` signs up, takes the link from the development outbox and trades its token
 * for a `Session`. `ownRow` and `addOwnRow` then act as that user, with the session's token and
 * id.
 */
import { expect } from "vitest";
import { testAddresses } from "./addresses";

/** The backend's answer to somebody who signs in. */
export interface Session {
  access_token: string;
  user: { id: string };
}

const headers = { apikey: "vornacle-public-key", "content-type": "application/json" };

/**
 * A body makes this a POST, no body a GET. Any status but 200 fails the test and names the path.
 */
export async function ask<T>(path: string, body?: unknown, token?: string): Promise<T> {
  const answer = await fetch(testAddresses.backend + path, {
    method: body ? "POST" : "GET",
    headers: token ? { ...headers, authorization: `Bearer ${token}` } : headers,
    body: body ? JSON.stringify(body) : undefined,
  });
  expect(answer.status, path).toBe(200);
  return answer.json();
}

/** Creates an account with a confirmed address, which has no handle yet. */
export async function newAccount(email: string): Promise<Session> {
  await ask("/auth/v1/signup", { email, password: "Sturdy-pass-77", data: { full_name: "Ines Okoro" } });
  const mails = await ask<{ link: string | null }[]>(`/_dev/outbox?to=${email}`);
  // Mails without a link are passed over. From "?token_hash=abc&type=x", the next line takes "abc"
  // and "x".
  const link = mails.map((mail) => mail.link ?? "").find((address) => address.includes("token_hash"));
  const { token_hash, type } = Object.fromEntries(new URL(link ?? "").searchParams);
  return ask("/auth/v1/verify", { token_hash, type });
}

/** The user's own row in a table, with the columns that they can read. */
export async function ownRow({ access_token, user }: Session, table: string): Promise<Record<string, unknown>> {
  const rows = await ask<Record<string, unknown>[]>(`/rest/v1/${table}?user_id=eq.${user.id}`, undefined, access_token);
  // No row gives an empty object, which tests compare with `{}`.
  return rows[0] ?? {};
}

/**
 * The id is spread in last, so it wins over a `user_id` in `row`.
 */
export async function addOwnRow({ access_token, user }: Session, table: string, row: object): Promise<void> {
  const answer = await fetch(`${testAddresses.backend}/rest/v1/${table}`, {
    method: "POST",
    headers: { ...headers, authorization: `Bearer ${access_token}` },
    body: JSON.stringify({ ...row, user_id: user.id }),
  });
  expect(answer.status, table).toBe(201);
}
