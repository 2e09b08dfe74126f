/*
 * Turns the end of a subscription into a label, a color and an urgency, testing from the nearest
 * end to the farthest.
 */
import { differenceInDays } from "date-fns/differenceInDays";
import { rightNow } from "~/ui/clock";
import { shortDay } from "~/ui/format/dates";

export interface SubscriptionExpiryInfo {
  label: string;
  color: "buy" | "sell" | "warning" | "muted";
  urgent: boolean;
  /** Whole days left: infinite without an end, and minus infinity once it has passed. */
  days: number;
}

export function getSubscriptionExpiryInfo(
  expiresAt: string | null | undefined,
  now = rightNow(),
): SubscriptionExpiryInfo {
  if (!expiresAt) return { label: "Active", color: "buy", urgent: false, days: Number.POSITIVE_INFINITY };
  const end = new Date(expiresAt);
  if (end < now) return { label: "Expired", color: "sell", urgent: true, days: Number.NEGATIVE_INFINITY };
  // Parts of a day are dropped: 95 hours count as 3 days and are urgent, 96 count as 4 and aren't.
  const days = differenceInDays(end, now);
  if (days <= 3) return { label: `${days}d left`, color: "sell", urgent: true, days };
  if (days <= 7) return { label: `${days}d left`, color: "warning", urgent: false, days };
  return { label: `Expires ${shortDay(end)}`, color: "muted", urgent: false, days };
}
