import { z } from "zod";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

const address = z
  .string()
  .trim()
  .pipe(z.email("Please enter a valid email"))
  // checked separately, or long addresses would get the message above
  .pipe(z.string().max(255));

/** What is wrong with a typed address, or null. */
export const addressFault = (typed: string): string | null =>
  address.safeParse(typed).error?.issues[0]?.message ?? null;

/** Puts an address on the list. One that is there already gets the new source, and has to be confirmed again. */
export const subscribe = async (typed: string, source: string): Promise<void> => {
  const row = { email: address.parse(typed), source, is_verified: false };
  await rowsOf(getBackendClient().from("email_subscribers").upsert(row, { onConflict: "email" }));
};
