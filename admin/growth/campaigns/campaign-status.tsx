import { Badge, type BadgeVariant } from "~/ui/badge";
import { capitalized } from "~/ui/format/capitalized";

const variants: Record<string, BadgeVariant> = {
  active: "success",
  running: "success",
  scheduled: "forex",
  paused: "warning",
};

/** How a campaign or an A/B test stands. */
export const CampaignStatus = ({ status }: { status: string }) => (
  <Badge variant={variants[status] ?? "muted"}>{capitalized(status)}</Badge>
);
