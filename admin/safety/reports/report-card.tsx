/*
 * Draws one report as a card: what it is about, both parties, the description, earlier notes and,
 * while it is pending, the buttons to decide it. The card stores nothing. A press only passes the
 * report and the intended status up through `onReview`, and the decision is made elsewhere.
 */
import { CircleCheck, CircleX, Clock, ExternalLink } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";
import { DecisionButtons } from "~/admin/decision-buttons";
import { QuotedText } from "~/admin/quoted-text";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Card } from "~/ui/card";
import { longTime } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import type { ProviderReport, Review } from "./provider-reports";

/**
 * The category only picks the colour of the badge, whose text is the reason. A category that isn't
 * listed, or null, gives the muted look.
 */
const categories: Record<string, BadgeVariant> = {
  fraud: "destructive",
  misleading: "warning",
  manipulation: "crypto",
  harassment: "forex",
  spam: "warning",
  impersonation: "forex",
};

/**
 * The keys are the stored statuses. The entry for pending also serves any status without an entry
 * of its own.
 */
const looks: StatusLooks = {
  resolved: ["Resolved", "success", CircleCheck],
  dismissed: ["Dismissed", "secondary", CircleX],
  pending: ["Pending", "destructive", Clock],
};

interface ReportCardProps {
  report: ProviderReport;
  onReview: (review: Review) => void;
}

/**
 * `Object.hasOwn` looks at the listed statuses alone, so a word such as "constructor" isn't found
 * by way of the prototype. The buttons test the stored status instead of the look, so a status
 * that merely borrows the pending badge gets no buttons. Their verdict "approved" is about the
 * report: it means resolved, and the other one means dismissed.
 */
export function ReportCard({ report, onReview }: ReportCardProps) {
  const { provider, reporter, status, category, created_at, description, admin_notes } = report;
  return (
    <Card className="flex flex-col gap-3 p-3 text-xs sm:p-4">
      <div className="flex flex-wrap items-center gap-1.5">
        <Badge variant={categories[category ?? ""] ?? "muted"} className="text-xs wrap-anywhere">
          {report.reason}
        </Badge>
        <StatusBadge status={Object.hasOwn(looks, status) ? status : "pending"} looks={looks} />
        <span className="text-muted-foreground sm:ml-auto">Submitted: {longTime(created_at)}</span>
      </div>
      <div className="flex flex-wrap gap-x-6 gap-y-2">
        <Party label="Provider:" initial={provider.name || "P"} picture={provider.avatar_url}>
          {provider.name}
          <Link
            to={`/provider/${report.provider_id}`}
            title="Open the provider's page"
            aria-label={`Open the page of ${provider.name}`}
            className="reach text-muted-foreground hover:text-foreground"
          >
            <ExternalLink aria-hidden className="size-3.5" />
          </Link>
        </Party>
        <Party label="Reported by:" initial={reporter?.full_name || "U"} picture={reporter?.avatar_url}>
          {reporter?.full_name || "Anonymous"}
        </Party>
      </div>
      {description && (
        <p className="rounded-md border p-3 wrap-anywhere whitespace-pre-line text-foreground">{description}</p>
      )}
      {admin_notes && <QuotedText title="Admin Notes:">{admin_notes}</QuotedText>}
      {status === "pending" && (
        <DecisionButtons
          yes="Mark Resolved"
          no="Dismiss"
          onDecide={(verdict) => onReview({ report, status: verdict === "approved" ? "resolved" : "dismissed" })}
        />
      )}
    </Card>
  );
}

interface PartyProps {
  label: string;
  /**
   * The name to take the letter from, not yet cut: "Ada" becomes "A". Callers pass a fallback
   * letter for an empty name.
   */
  initial: string;
  /**
   * Undefined if the person is unknown, null if there is no stored picture.
   */
  picture: string | null | undefined;
  children: ReactNode;
}

/**
 * `min-w-0` lets the parts get narrower than their content. Without it a long name would push past
 * the edge of the card instead of wrapping.
 */
const Party = ({ label, initial, picture, children }: PartyProps) => (
  <div className="flex min-w-0 items-center gap-2">
    <span className="text-muted-foreground">{label}</span>
    <Portrait name={initial.slice(0, 1)} picture={picture} className="size-6" />
    <span className="flex min-w-0 items-center gap-1.5 font-medium wrap-anywhere text-foreground">{children}</span>
  </div>
);
