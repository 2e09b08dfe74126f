/*
 * Draws one ban appeal: the person and the status on top, the reason for the ban beside the reason
 * for the appeal, and the admin's answer if there is one. The card stores nothing itself; its
 * buttons hand the appeal and the chosen status to `onDecide`, and the caller carries on from
 * there.
 */
import { CircleCheck, CircleX, Clock } from "lucide-react";
import { DecisionButtons } from "~/admin/decision-buttons";
import { QuotedText } from "~/admin/quoted-text";
import { Card } from "~/ui/card";
import { dateText } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { PersonLine } from "../person-line";
import type { BanAppeal, Decision } from "./ban-appeals";

/**
 * Keyed by the status as it is stored on the appeal; each entry gives label, colour and icon.
 */
const looks: StatusLooks = {
  approved: ["Approved", "success", CircleCheck],
  rejected: ["Rejected", "destructive", CircleX],
  pending: ["Pending", "secondary", Clock],
};

interface AppealCardProps {
  appeal: BanAppeal;
  /**
   * Called only for a pending appeal, since the buttons aren't drawn for one already decided.
   */
  onDecide: (decision: Decision) => void;
}

/**
 * The profile may be undefined. `||` is used for the name, so an empty one is treated like a
 * missing one: the card then says "Unknown User" with the initial "U". A ban without `expires_at`
 * shows its type alone.
 */
export function AppealCard({ appeal, onDecide }: AppealCardProps) {
  const { user_bans: ban, profile } = appeal;
  return (
    <Card className="flex flex-col gap-3 p-3 text-xs sm:p-4">
      <h2>
        <PersonLine
          name={
            <>
              <span className="wrap-anywhere">{profile?.full_name || "Unknown User"}</span>
              <StatusBadge status={appeal.status} looks={looks} />
            </>
          }
          initial={profile?.full_name || "U"}
          picture={profile?.avatar_url}
          note={`Submitted: ${dateText(appeal.created_at, "MMMM d, yyyy 'at' h:mm a")}`}
        />
      </h2>
      <div className="grid gap-3 lg:grid-cols-2">
        <QuotedText title="Original Ban Reason:">
          {ban.reason}
          <p className="mt-1.5 text-muted-foreground">
            Ban Type: {ban.ban_type}
            {ban.expires_at && ` • Expires: ${dateText(ban.expires_at, "MMMM d, yyyy")}`}
          </p>
        </QuotedText>
        <QuotedText title="Appeal Reason:">{appeal.reason}</QuotedText>
        {appeal.admin_notes && <QuotedText title="Admin Response:">{appeal.admin_notes}</QuotedText>}
      </div>
      {appeal.status === "pending" && (
        <DecisionButtons yes="Approve & Unban" onDecide={(status) => onDecide({ appeal, status })} />
      )}
    </Card>
  );
}
