/*
 * Maps a risk factor's status to its icon, colours and spoken name, and draws that icon.
 */
import { CircleCheck, CircleX, TriangleAlert } from "lucide-react";
import { cn } from "~/ui/cn";
import type { RiskFactorStatus } from "./risk-score";

/**
 * The bar classes use Tailwind's child variant, so they belong on the parent of the element to be
 * coloured.
 */
export const statusLooks = {
  good: { icon: CircleCheck, text: "text-buy", bar: "*:bg-buy", name: "Healthy" },
  warning: { icon: TriangleAlert, text: "text-primary", bar: "*:bg-primary", name: "Warning" },
  danger: { icon: CircleX, text: "text-sell", bar: "*:bg-sell", name: "Critical" },
} as const;

export function RiskFactorStatusIcon({ status, className }: { status: RiskFactorStatus; className?: string }) {
  const { icon: Icon, text, name } = statusLooks[status];
  return <Icon role="img" aria-label={name} className={cn("size-4 shrink-0", text, className)} />;
}
