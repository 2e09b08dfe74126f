/*
 * Shows a fixed card that names the paid analytics and links to their pricing page; it takes no
 * props and holds no state, so it looks the same whatever the journal contains.
 */
import { TextLink } from "~/site/content/text-blocks";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";

export const PremiumAnalytics = () => (
  <Card className="p-4 text-sm leading-relaxed text-pretty text-muted-foreground sm:p-5">
    <h3 className="flex items-center gap-2 text-base font-semibold text-foreground">
      Premium Analytics <Badge variant="premium">PRO</Badge>
    </h3>
    <p className="mt-1">
      Unlock execution quality scoring, behavioral pattern detection, session-based analytics, and 90-day performance
      history.
    </p>
    <p className="mt-2">
      <TextLink to="/journal-pricing">View pricing →</TextLink>
    </p>
  </Card>
);
