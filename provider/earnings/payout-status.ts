/*
 * Maps the status text of a payout request to the label, message, icon and colour shown for it,
 * through one lookup table.
 */
import { CircleCheck, CircleX, Clock, LoaderCircle, type LucideIcon } from "lucide-react";

interface PayoutStatus {
  label: string;
  message: string;
  icon: LucideIcon;
  className: string;
}

/**
 * Shared by "rejected" and "failed", which differ only in their label.
 */
const refused = {
  message: "Action required — there was an issue with your payout. Please contact support.",
  icon: CircleX,
  className: "text-sell",
};

/**
 * Keyed by plain strings, so the compiler won't report a status that is missing. `payoutStatus`
 * therefore returns undefined as well, and its callers need a fallback.
 */
const statuses: Record<string, PayoutStatus> = {
  pending: { label: "Pending", message: "Awaiting admin review.", icon: Clock, className: "text-primary" },
  approved: {
    label: "Processing",
    message: "Your payout is being processed.",
    icon: LoaderCircle,
    className: "text-primary [&_svg]:animate-spin",
  },
  completed: {
    label: "Completed",
    message: "Your payout has been completed.",
    icon: CircleCheck,
    className: "text-buy",
  },
  rejected: { label: "Rejected", ...refused },
  failed: { label: "Failed", ...refused },
};

/** What a request's status means for the provider; nothing for one that isn't known here. */
export const payoutStatus = (status: string): PayoutStatus | undefined => statuses[status];
