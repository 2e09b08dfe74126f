/*
 * Frames one piece of an analysis as a card with a heading, where a missing or empty description
 * leaves no gap and the content takes the remaining height.
 */
import type { ReactNode } from "react";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardDescription, CardHeader } from "~/ui/card";

interface AnalyticsCardProps {
  title: string;
  description?: string;
  /**
   * Only adds the badge beside the title; the children are shown either way.
   */
  isPro?: boolean;
  children: ReactNode;
}

export const AnalyticsCard = ({ title, description, isPro = false, children }: AnalyticsCardProps) => (
  <Card className="flex flex-col">
    <CardHeader>
      <div className="flex items-center gap-2">
        <h2 className="text-sm font-semibold text-foreground">{title}</h2>
        {isPro && <Badge variant="premium">Pro</Badge>}
      </div>
      {description && <CardDescription className="text-xs">{description}</CardDescription>}
    </CardHeader>
    <CardContent className="flex-1">{children}</CardContent>
  </Card>
);
