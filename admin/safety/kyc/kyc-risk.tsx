/*
 * Shows the flags that kycRiskFlags finds for a submission, with a badge for the overall level
 * above them. Without flags a single line says so. Nothing is fetched or stored: the flags are
 * worked out on each render from the submission and the current time.
 */
import { CircleCheck, TriangleAlert } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { capitalized } from "~/ui/format/capitalized";
import type { KycSubmission } from "./kyc-reads";
import { kycRiskFlags, type Severity } from "./kyc-risk-flags";

/**
 * Used for the overall level and for each flag, so it needs "none" as well. Low and medium look
 * alike here, and the text of the badge tells them apart.
 */
const badges: Record<Severity | "none", BadgeVariant> = {
  none: "success",
  low: "warning",
  medium: "warning",
  high: "destructive",
};

/**
 * Colours the icon of a single flag, which always has a severity, so there is no "none".
 */
const grounds: Record<Severity, string> = {
  low: "bg-warning/10 text-warning",
  medium: "bg-commodities/12 text-commodities",
  high: "bg-sell/12 text-sell",
};

export function KycRisk({ submission }: { submission: KycSubmission }) {
  // Each rule raises its flag at most once, so the ids are unique and can serve as keys of the
  // list.
  const { flags, level } = kycRiskFlags(submission);
  return (
    <Card className="p-4">
      <div className="flex items-center justify-between gap-2">
        <h3 className="text-xs font-semibold text-foreground">Risk Assessment</h3>
        <Badge variant={badges[level]}>{level === "none" ? "No Issues" : `${capitalized(level)} Risk`}</Badge>
      </div>
      {flags.length === 0 ? (
        <p className="mt-4 flex items-center gap-2 text-xs text-muted-foreground">
          <CircleCheck aria-hidden className="size-4 text-buy" />
          No risk flags detected
        </p>
      ) : (
        <ul className="mt-4 flex flex-col gap-2">
          {flags.map(({ id, label, description, severity }) => (
            <li key={id} className="flex items-center gap-3 rounded-md border p-3">
              <span className={cn("flex size-8 shrink-0 items-center justify-center rounded-full", grounds[severity])}>
                <TriangleAlert aria-hidden className="size-4" />
              </span>
              <div className="min-w-0 flex-1 text-xs">
                <p className="font-medium text-foreground">{label}</p>
                <p className="mt-0.5 wrap-anywhere text-muted-foreground">{description}</p>
              </div>
              <Badge variant={badges[severity]}>{severity}</Badge>
            </li>
          ))}
        </ul>
      )}
    </Card>
  );
}
