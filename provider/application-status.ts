import { CircleAlert, CircleCheck, CircleX, Clock, type LucideIcon } from "lucide-react";

interface StatusStyle {
  label: string;
  icon: LucideIcon;
  /** The colour of the text and the icon. */
  color: string;
  ground: string;
}

const pending = { label: "Pending Review", icon: Clock, color: "text-muted-foreground", ground: "bg-muted" };

const styles: Record<string, StatusStyle> = {
  pending,
  approved: { label: "Approved", icon: CircleCheck, color: "text-buy", ground: "bg-buy/10" },
  rejected: { label: "Rejected", icon: CircleX, color: "text-sell", ground: "bg-sell/10" },
  withdrawn: { label: "Withdrawn", icon: CircleX, color: "text-muted-foreground", ground: "bg-muted" },
  more_info: { label: "More Info Requested", icon: CircleAlert, color: "text-primary", ground: "bg-primary/10" },
};

/** How an application's status looks. One that isn't known here looks like "pending". */
export const applicationStatusStyle = (status: string): StatusStyle => styles[status] ?? pending;
