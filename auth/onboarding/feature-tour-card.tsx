/*
 * Shows one feature of the tour in two halves, the description and its preview. They stand side by
 * side from the `sm` width on and are stacked below it, where the dividing line moves from the
 * side to the top.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { Soon } from "~/ui/soon";

interface FeatureTourCardProps {
  icon: LucideIcon;
  title: string;
  /**
   * Independent of `isComing`: a title may carry both marks, one or neither.
   */
  badge?: string;
  isComing?: boolean;
  body: string;
  /**
   * Placed in a flex column with a gap, so a fragment of several rows gets its spacing from here.
   */
  preview: ReactNode;
}

export function FeatureTourCard({ icon: Icon, title, badge, isComing, body, preview }: FeatureTourCardProps) {
  return (
    <Card className="grid overflow-hidden sm:grid-cols-2">
      <div className="p-4 sm:p-5">
        <h2 className="flex items-center gap-2 text-sm font-semibold text-foreground">
          <Icon aria-hidden className="size-4 text-primary" />
          {title}
          {badge && <Badge variant="premium">{badge}</Badge>}
          {isComing && <Soon />}
        </h2>
        <p className="mt-2 text-xs leading-relaxed text-muted-foreground">{body}</p>
      </div>
      <div className="flex flex-col justify-center gap-2 border-t bg-muted/40 p-4 sm:border-t-0 sm:border-l">
        {preview}
      </div>
    </Card>
  );
}
