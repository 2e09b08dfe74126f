/*
 * Turns plain findings about a provider's signals and followers into the entries of a to-do list.
 * It builds one candidate per kind, in display order, and then keeps those whose count is above 0.
 * It reads nothing itself, so its result depends on the findings alone.
 */
import type { Address } from "~/core/locale/addresses";
import { counted } from "~/ui/format/counts";

/**
 * The panel uses the kind as the key of its rows and to pick an icon, so a new kind needs an icon
 * there too.
 */
export type AttentionKind = "pending-entry" | "stale-active" | "new-subscribers" | "losing-streak";

export interface AttentionItem {
  kind: AttentionKind;
  title: string;
  description: string;
  /**
   * Also decides whether the item appears at all: 0 drops it.
   */
  count: number;
  severity: "info" | "warning" | "success";
  href: Address;
}

interface Findings {
  pending: { asset: string }[];
  /** Signals that have been active for more than 48 hours. */
  stale: { asset: string }[];
  /** How many have followed in the last seven days. */
  newFollowers: number;
  /** The latest closed signals, newest first. */
  closed: { result: string | null }[];
}

/**
 * Names at most three assets and marks the rest: A, B, C, D becomes "A, B, C…", while exactly
 * three get no mark.
 */
const firstAssets = (signals: { asset: string }[]) =>
  signals
    .slice(0, 3)
    .map(({ asset }) => asset)
    .join(", ") + (signals.length > 3 ? "…" : "");

/**
 * The item's title spells out the 3, so the two have to change together.
 */
const streak = 3;

/** What a provider should look at, in a fixed order. */
export function attentionItems({ pending, stale, newFollowers, closed }: Findings): AttentionItem[] {
  // The list is newest first, so these are the latest results. The length is checked as well as
  // the losses, because `every` is also true for a list that is too short or empty: two losses
  // alone would otherwise count as three.
  const lastResults = closed.slice(0, streak);
  // The texts are built even for empty findings, such as "Awaiting trigger — " without an asset.
  // That does no harm, as the filter at the end removes those items.
  const items: AttentionItem[] = [
    {
      kind: "pending-entry",
      title: `${counted(pending.length, "signal")} near entry`,
      description: `Awaiting trigger — ${firstAssets(pending)}`,
      count: pending.length,
      severity: "info",
      href: "/provider/signals",
    },
    {
      kind: "stale-active",
      title: `${counted(stale.length, "signal")} active > 48h`,
      description: `Consider closing or updating — ${firstAssets(stale)}`,
      count: stale.length,
      severity: "warning",
      href: "/provider/signals",
    },
    {
      kind: "new-subscribers",
      title: `${counted(newFollowers, "new follower")} this week`,
      description: "Welcome them with a broadcast or check your audience growth.",
      count: newFollowers,
      severity: "success",
      href: "/provider/followers",
    },
    {
      kind: "losing-streak",
      title: "3 losses in a row",
      description: "Review your strategy and market conditions. Your followers see this too.",
      count: lastResults.length === streak && lastResults.every(({ result }) => result === "loss") ? streak : 0,
      severity: "warning",
      href: "/provider/performance",
    },
  ];
  // Filtering keeps the order above, so the order of the array is the order of the list.
  return items.filter(({ count }) => count > 0);
}
