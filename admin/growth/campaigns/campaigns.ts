/*
 * Gives the campaign views their row types, their list queries and the wording for stored values;
 * the label maps are keyed by the stored value.
 */
import { useQuery } from "@tanstack/react-query";
import { newestRows } from "~/admin/newest-rows";
import type { Tables } from "~/core/backend/database.gen";

export type Campaign = Tables<"campaigns">;
export type DiscountCode = Tables<"discount_codes">;

/**
 * Callers share one cached list through the fixed key, so the page and the campaign field of the
 * code dialog read the same rows.
 */
export const useCampaigns = () => useQuery(newestRows("campaigns", ["campaigns"]));
export const useDiscountCodes = () => useQuery(newestRows("discount_codes", ["discount-codes"]));

export const campaignTypes = {
  discount: "Discount",
  referral: "Referral",
  new_user: "New User",
  promo: "Promotion",
};

export const campaignStatuses = {
  draft: "Draft",
  active: "Active",
  scheduled: "Scheduled",
  paused: "Paused",
  ended: "Ended",
};

export const campaignAudiences = {
  all: "All Users",
  new_users: "New Users",
  premium: "Premium Users",
  providers: "Providers",
};

/**
 * Also the choices in the code dialog: the key is stored, the label is shown.
 */
export const discountTypes = { percentage: "Percentage", fixed: "Fixed Amount" };

/** As staff typed it: "20%", "$10.5". */
export const discountText = (type: string | null, value: number): string =>
  type === "percentage" ? `${value}%` : `$${value}`;

/** A code without a limit, or with one of 0, can be used without end. */
export const limitText = (most: number | null): string => (most ? String(most) : "∞");
