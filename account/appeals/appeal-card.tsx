/*
 * Draws one appeal: its status, the kind of content, its age, the user's reason and, if there is
 * one, the answer. The status picks icon, colour and badge from a table, with a neutral look for
 * values that the table lacks.
 */
import { CircleCheck, CircleX, Clock, type LucideIcon } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import type { ContentAppeal } from "./content-appeals";

type Look = [icon: LucideIcon, color: string, badge: BadgeVariant];

/**
 * Keys are matched exactly, so they must be spelled as the status is stored, in lower case.
 */
const looks = new Map<string, Look>([
  ["approved", [CircleCheck, "text-success", "success"]],
  ["rejected", [CircleX, "text-sell", "destructive"]],
  ["pending", [Clock, "text-accent", "warning"]],
]);
/**
 * Keeps the card drawable for a status not listed above: "other" would get a grey clock and a
 * muted badge reading "OTHER".
 */
const unknown: Look = [Clock, "text-muted-foreground", "muted"];

export function AppealCard({ appeal }: { appeal: ContentAppeal }) {
  const { status, content_type, created_at, reason, admin_response } = appeal;
  // Icon is capitalised because JSX takes lower-case names for HTML elements.
  const [Icon, color, badge] = looks.get(status) ?? unknown;
  return (
    <Card className="flex flex-col gap-3 p-4">
      <div className="flex flex-wrap items-center gap-2">
        <Icon aria-hidden className={cn("size-4 shrink-0", color)} />
        <Badge variant={badge}>{status.toUpperCase()}</Badge>
        {content_type && <Badge variant="outline">{content_type}</Badge>}
        <span className="ml-auto text-xs whitespace-nowrap text-muted-foreground">{timeAgo(created_at)}</span>
      </div>
      <p className="text-sm leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">{reason}</p>
      {admin_response && (
        <div className="rounded-md border bg-muted/40 p-3">
          <h2 className="text-xs font-semibold text-foreground">Admin Response</h2>
          <p className="mt-1 text-sm leading-relaxed wrap-anywhere whitespace-pre-line text-muted-foreground">
            {admin_response}
          </p>
        </div>
      )}
    </Card>
  );
}
