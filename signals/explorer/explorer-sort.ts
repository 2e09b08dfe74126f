/*
 * Orders signals by one column and works out the next sort when a header is pressed. Each column
 * has an ascending comparison, and the sort applies a sign to it for the descending order. Both
 * functions return new values and leave their arguments as they were.
 */
import type { ExplorerSignal } from "./explorer-signals";

export type SortKey = "created_at" | "asset" | "direction" | "status" | "risk_reward";

export interface Sort {
  key: SortKey;
  order: "asc" | "desc";
}

type Sortable = Pick<ExplorerSignal, "created_at" | "asset" | "direction" | "status" | "rr_ratio">;

/**
 * One collator serves all the text columns, as making one per comparison would be slow. Its
 * `compare` is bound to it and can be taken out like this.
 */
const { compare } = new Intl.Collator();

const byText = (key: "asset" | "direction" | "status") => (a: Sortable, b: Sortable) =>
  compare(a[key] ?? "", b[key] ?? "");

/**
 * Every entry must compare in ascending order, since the sign in sortSignals turns it round. The
 * Record type demands a comparison for each new key.
 */
const comparisons: Record<SortKey, (a: Sortable, b: Sortable) => number> = {
  asset: byText("asset"),
  direction: byText("direction"),
  status: byText("status"),
  // A missing or unreadable ratio counts as 0, so it comes last in descending order; a NaN here
  // would make the order unreliable.
  risk_reward: (a, b) => (Number(a.rr_ratio) || 0) - (Number(b.rr_ratio) || 0),
  created_at: (a, b) => Date.parse(a.created_at) - Date.parse(b.created_at),
};

/** Rows that compare equal keep their order, whichever way the list is sorted. */
export function sortSignals<Row extends Sortable>(rows: readonly Row[], { key, order }: Sort): Row[] {
  // Turning the sign keeps ties in their order; reversing a sorted list would turn them round as
  // well.
  const sign = order === "asc" ? 1 : -1;
  // Copied first, because `sort` works in place and the caller's rows must stay as they are.
  return [...rows].sort((a, b) => sign * comparisons[key](a, b));
}

/** What pressing a column's header makes of the sort. */
export const nextSort = (sort: Sort, key: SortKey): Sort => ({
  key,
  order: sort.key === key && sort.order === "desc" ? "asc" : "desc",
});
