import { dateText } from "~/ui/format/dates";

/** Stored as JSON under this key. */
export const promoKey = "pricing_promo";

/** Days are "yyyy-MM-dd", both included. */
const noPromo = { active: false, label: "", emoji: "", startDate: "", endDate: "" };

export type PricingPromo = typeof noPromo;

/** Fields that this page doesn't know are kept, and saved with the others. */
export function promoFrom(text: string | null | undefined): PricingPromo {
  try {
    return { ...noPromo, ...JSON.parse(text || "{}") };
  } catch {
    return noPromo;
  }
}

export type PromoState = "live" | "scheduled" | "inactive";

/** On its days, as the reader's calendar counts them, an active promotion is live. */
export function promoState({ active, startDate, endDate }: PricingPromo, now: Date): PromoState {
  if (!active) return "inactive";
  const today = dateText(now, "yyyy-MM-dd");
  return startDate !== "" && startDate <= today && today <= endDate ? "live" : "scheduled";
}

/** Months paid upfront, and what they take off. */
export const discountSchedule = { 1: "0%", 2: "5%", 3: "10%", 6: "17%", 9: "20%", 12: "25%" };
