import { Badge } from "~/ui/badge";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { SeverityBadge } from "../severity-badge";
import type { ModerationQueueItem } from "./moderation-queue";

const statusLooks: StatusLooks = {
  pending: ["pending", "medium"],
  pending_review: ["pending review", "forex"],
  approved: ["approved", "success"],
  rejected: ["rejected", "destructive"],
};

interface ItemBadgesProps {
  item: ModerationQueueItem;
  /** Whether the status is shown. It needn't be where only undecided items are. */
  hasStatus?: boolean;
}

/** How bad a flagged item is, what it is, and what was found in it. */
export const ItemBadges = ({ item: { severity, status, content_type, categories }, hasStatus }: ItemBadgesProps) => (
  <div className="flex flex-wrap gap-1.5">
    <SeverityBadge severity={severity} low="forex" text={severity.toUpperCase()} />
    {hasStatus && <StatusBadge status={status} looks={statusLooks} />}
    <Badge variant="outline">{content_type.replace("_", " ")}</Badge>
    {[...new Set(categories)].map((category) => (
      <Badge key={category} variant="muted">
        {category}
      </Badge>
    ))}
  </div>
);
