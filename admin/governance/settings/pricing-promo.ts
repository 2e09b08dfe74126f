import { dateText } from "~/ui/format/dates";

/** The key of the setting that holds the promotion, as JSON. */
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

/** An active promotion is live on its days, which the reader's calendar decides. */
export function promoState({ active, startDate, endDate }: PricingPromo, now: Date): PromoState {
  if (!active) return "inactive";
  const today = dateText(now, "yyyy-MM-dd");
  return startDate !== "" && startDate <= today && today <= endDate ? "live" : "scheduled";
}

/** The discount for each number of months that are paid upfront. */
export const discountSchedule = { 1: "0%", 2: "5%", 3: "10%", 6: "17%", 9: "20%", 12: "25%" };
