import type { Duration } from "date-fns";
import { add } from "date-fns/add";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { missingRight, rowsOf } from "~/core/backend/rows";
import { insertOnce, unlessDone } from "~/core/backend/stored-once";
import { currentTime, rightNow } from "~/ui/clock";
import { dateText } from "~/ui/format/dates";

export type UserBan = Tables<"user_bans">;

/** How long a ban can last. A month ends on the same day of the next one, or on its last day where it is shorter. */
export const banDurations = {
  "1h": { label: "1 Hour", lasts: { hours: 1 } },
  "24h": { label: "24 Hours", lasts: { days: 1 } },
  "7d": { label: "7 Days", lasts: { days: 7 } },
  "30d": { label: "30 Days", lasts: { months: 1 } },
  permanent: { label: "Permanent", lasts: null },
} satisfies Record<string, { label: string; lasts: Duration | null }>;

export type BanDuration = keyof typeof banDurations;

/** The columns for a ban that begins now. A day ends at the same time of day, even if the clocks change in between. */
export function banPeriod(duration: BanDuration, now = rightNow()): Pick<UserBan, "ban_type" | "expires_at"> {
  const { lasts } = banDurations[duration];
  return lasts
    ? { ban_type: "temporary", expires_at: add(now, lasts).toISOString() }
    : { ban_type: "permanent", expires_at: null };
}

/** Says when a ban will end, before it is made. */
export const endText = (expires_at: string | null): string =>
  expires_at
    ? `The ban ends on ${dateText(expires_at, "MMM d, yyyy, h:mm a")}.`
    : "The ban holds until somebody lifts it.";

/** A temporary ban that has run out stays active in the table for up to a minute, until the engine ends it. */
export const isInForce = (ban: Pick<UserBan, "ban_type" | "expires_at">, now = currentTime()): boolean =>
  ban.ban_type === "permanent" || ban.expires_at === null || new Date(ban.expires_at).getTime() > now;

/** Bans a user. Without a duration the ban holds until somebody lifts it. */
export const banUser = (userId: string, reason: string, duration?: BanDuration): Promise<UserBan> =>
  insertOnce(
    "user_bans",
    { user_id: userId, reason, ...(duration && banPeriod(duration)) },
    { userId, reason, duration },
  );

/** Lifts all bans of a user. */
export async function liftBans(userId: string): Promise<void> {
  const bans = () => getBackendClient().from("user_bans");
  const isBanned = async () =>
    (await rowsOf(bans().select("id").eq("user_id", userId).eq("is_active", true).limit(1))).length > 0;
  const lifted = await unlessDone(
    rowsOf(bans().update({ is_active: false }).eq("user_id", userId).eq("is_active", true).select("id")),
    async () => ((await isBanned()) ? null : [{ id: userId }]),
  );
  if (lifted.length === 0) {
    throw new Error((await isBanned()) ? missingRight : "Somebody else has already lifted this ban.");
  }
}
