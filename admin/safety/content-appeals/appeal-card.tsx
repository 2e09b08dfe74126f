/*
 * Shows one appeal against a moderation decision: its status, the content it is about, the user's
 * words and any notes from staff. The status picks the badge and the colour of the left edge, and
 * decides whether there are buttons. A verdict is only passed up through onDecide together with
 * the appeal, so storing it is left to the parent.
 */
import { CircleCheck, CircleX, Clock } from "lucide-react";
import { DecisionButtons } from "~/admin/decision-buttons";
import { QuotedText } from "~/admin/quoted-text";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { asWords } from "~/ui/format/capitalized";
import { dateText } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import type { AppealDecision, ListedAppeal } from "./content-appeals";

const looks: StatusLooks = {
  pending: ["Pending", "medium", Clock],
  approved: ["Approved", "success", CircleCheck],
  rejected: ["Rejected", "destructive", CircleX],
};

/**
 * Edges for decided appeals. A status that isn't listed, such as pending, gets the primary colour.
 */
const edges: Record<string, string> = { approved: "border-l-buy", rejected: "border-l-sell" };

interface AppealCardProps {
  appeal: ListedAppeal;
  /**
   * Can be called only while the appeal is pending, as the buttons are left out after that.
   */
  onDecide: (decision: AppealDecision) => void;
}

export function AppealCard({ appeal, onDecide }: AppealCardProps) {
  // The moderation item can be missing. Its badges and the original content are then left out, and
  // the user's appeal, now alone in the grid, takes the full width.
  const { status, moderation_item: item, admin_notes } = appeal;
  // Categories serve as React keys, which have to be unique, so the set drops repeats: "spam",
  // "abuse", "spam" gives two badges. Without an item the set is made from undefined and is empty.
  return (
    <Card className={cn("flex flex-col gap-3 border-l-3 p-3 text-xs sm:p-4", edges[status] ?? "border-l-primary")}>
      <div className="flex flex-wrap gap-1.5">
        <StatusBadge status={status} looks={looks} />
        {item && <Badge variant="outline">{asWords(item.content_type)}</Badge>}
        {[...new Set(item?.categories)].map((category) => (
          <Badge key={category} variant="muted">
            {category}
          </Badge>
        ))}
      </div>
      <p className="wrap-anywhere text-muted-foreground">
        By: {appeal.appellant} • {dateText(appeal.created_at, "MMM d, yyyy HH:mm")}
      </p>
      <div className="grid items-start gap-3 lg:grid-cols-2">
        {item && (
          <QuotedText title="Original content:">
            <p className="line-clamp-2">{item.content}</p>
            {item.reason && <p className="mt-1.5 text-muted-foreground">AI reason: {item.reason}</p>}
          </QuotedText>
        )}
        <QuotedText title="User's appeal:" className="lg:only:col-span-full">
          {appeal.reason}
          {appeal.additional_context && <p className="mt-1.5 text-muted-foreground">{appeal.additional_context}</p>}
        </QuotedText>
      </div>
      {admin_notes && (
        <p className="wrap-anywhere whitespace-pre-line text-muted-foreground">Admin notes: {admin_notes}</p>
      )}
      {status === "pending" && <DecisionButtons onDecide={(verdict) => onDecide({ appeal, status: verdict })} />}
    </Card>
  );
}
