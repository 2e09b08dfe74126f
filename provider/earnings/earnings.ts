import { subDays } from "date-fns/subDays";
import type { Tables } from "~/core/backend/database.gen";
import { rightNow } from "~/ui/clock";

export type ProviderStream = Pick<Tables<"live_streams">, "id" | "title">;

/** What somebody gave during a live stream, once staff have seen the transfer. */
export type Tip = Tables<"crypto_payments"> & {
  profiles: Pick<Tables<"profiles">, "full_name" | "username"> | null;
};

export type PayoutRequest = Tables<"payout_requests">;

export const periods = { "7d": "Last 7 days", "30d": "Last 30 days", all: "All time" };
export type Period = keyof typeof periods;

const daysOf = { "7d": 7, "30d": 30 };

/** The beginning of a tip's plan, followed by the stream's id. */
const tipPlan = "stream_tip_";

/**
 * Rounds to cents, halves away from zero, as the database does. Sums need it: 10.10 + 20.20 gives 30.299999999999997.
 */
export const toCents = (amount: number): number =>
  (Math.sign(amount) * Math.round(Number(`${Math.abs(amount).toFixed(8)}e2`))) / 100;

/** Dollars without grouped thousands, and with the minus behind the sign: $-1250.50. */
export const plainDollars = (amount: number): string => `$${toCents(amount).toFixed(2)}`;

/** The backend sends large sums as text. */
const amountOf = ({ amount }: { amount: number | string }) => Number.parseFloat(String(amount)) || 0;

export const totalOf = (rows: { amount: number | string }[]): number =>
  rows.reduce((sum, row) => sum + amountOf(row), 0);

export interface Balance {
  earned: number;
  paidOut: number;
  /** Below zero when more was paid out than is confirmed at the moment. */
  available: number;
}

export function balanceOf(tips: Pick<Tip, "amount">[], payouts: Pick<PayoutRequest, "amount" | "status">[]): Balance {
  const earned = totalOf(tips);
  const paidOut = totalOf(payouts.filter(({ status }) => status === "approved" || status === "completed"));
  return { earned, paidOut, available: toCents(earned - paidOut) };
}

export const pendingOf = <Request extends Pick<PayoutRequest, "status">>(payouts: Request[]): Request[] =>
  payouts.filter(({ status }) => status === "pending");

export const tipTime = ({ confirmed_at, created_at }: Pick<Tip, "confirmed_at" | "created_at">): string =>
  confirmed_at || created_at;

export function tipsOf<T extends Pick<Tip, "confirmed_at" | "created_at">>(
  period: Period,
  tips: T[],
  now = rightNow(),
): T[] {
  if (period === "all") return tips;
  const start = subDays(now, daysOf[period]).getTime();
  return tips.filter((tip) => Date.parse(tipTime(tip)) > start);
}

export interface StreamEarnings {
  id: string;
  title: string;
  tips: number;
  total: number;
}

/** The stream with the latest tip first, since tips come newest first. */
export function earningsByStream(tips: Pick<Tip, "plan" | "amount">[], streams: ProviderStream[]): StreamEarnings[] {
  const titles = new Map(streams.map(({ id, title }) => [id, title]));
  const found = new Map<string, StreamEarnings>();
  for (const tip of tips) {
    const id = tip.plan.replace(tipPlan, "");
    const { tips: count, total } = found.get(id) ?? { tips: 0, total: 0 };
    found.set(id, {
      id,
      title: titles.get(id) ?? "Unknown Stream",
      tips: count + 1,
      total: total + amountOf(tip),
    });
  }
  return [...found.values()];
}
