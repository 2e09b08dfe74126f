import { expect } from "vitest";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import type { Account } from "./visit";

/** Sets a price, or restores the sample data. */
export const tellBackend = (call: "price" | "reset", body = {}): Promise<Response> =>
  fetch(`${testAddresses.backend}/_dev/${call}`, { method: "POST", body: JSON.stringify(body) });

interface SentMail {
  kind: string;
  payload: { html: string };
}

/** The mails of these kinds to a sample account, the newest first. */
export async function mailsTo(account: string, ...kinds: string[]): Promise<SentMail[]> {
  const answer = await fetch(`${testAddresses.backend}/_dev/outbox?to=${account}@vornacle.test`);
  const mails: SentMail[] = await answer.json();
  return mails.filter(({ kind }) => kinds.includes(kind));
}

/**
 * Reads rows with the rights of a sample account, adds one (POST) or changes those that the path names (PATCH). For
 * users who are on no page of the journey.
 */
export async function rowsAs<Row = Record<string, unknown>>(
  account: Account,
  path: string,
  method: "GET" | "POST" | "PATCH" = "GET",
  row?: object,
): Promise<Row[]> {
  const { access_token } = JSON.parse(await sampleSession(testAddresses.backend, account));
  const answer = await fetch(`${testAddresses.backend}/rest/v1/${path}`, {
    method,
    headers: {
      apikey: "vornacle-public-key",
      authorization: `Bearer ${access_token}`,
      "content-type": "application/json",
      prefer: "return=representation",
    },
    body: JSON.stringify(row),
  });
  const rows = await answer.json();
  expect(answer.ok, `${method} ${path}: ${rows.message}`).toBe(true);
  return rows;
}
