/*
 * Gives each status of a trade command its label, colour and icon, and finds them for a status
 * that comes as a plain string.
 */
import { Ban, CircleCheck, CircleX, Clock, type LucideIcon, Send, TriangleAlert } from "lucide-react";

interface StatusLook {
  label: string;
  color: string;
  icon: LucideIcon;
}

export const eaCommandStatusMap = {
  pending: { label: "Pending", color: "text-warning", icon: Clock },
  sent: { label: "Sent", color: "text-primary", icon: Send },
  executed: { label: "Executed", color: "text-buy", icon: CircleCheck },
  failed: { label: "Failed", color: "text-sell", icon: CircleX },
  expired: { label: "Expired", color: "text-muted-foreground", icon: TriangleAlert },
  cancelled: { label: "Cancelled", color: "text-muted-foreground", icon: Ban },
} satisfies Record<string, StatusLook>;

/**
 * Being a Map, it finds only the six entries above; indexing the object with a string such as
 * "constructor" would find an inherited member instead of falling back to pending.
 */
const looks = new Map<string, StatusLook>(Object.entries(eaCommandStatusMap));

/** A status that isn't known here counts as waiting. */
export const commandStatus = (status: string): StatusLook => looks.get(status) ?? eaCommandStatusMap.pending;
