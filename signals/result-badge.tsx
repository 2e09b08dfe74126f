import type { ReactNode } from "react";
import { Badge, type BadgeVariant } from "~/ui/badge";

const variants: Record<string, BadgeVariant> = { win: "success", loss: "destructive" };

/** How a finished signal ended. */
export const ResultBadge = ({ result, children }: { result: string | null; children?: ReactNode }) => (
  <Badge variant={variants[result ?? ""] ?? "muted"}>
    {result?.toUpperCase() ?? "CLOSED"}
    {children}
  </Badge>
);
