/*
 * Draws a severity badge that takes its text from the severity itself, so callers needn't pass
 * one.
 */
import type { ComponentProps } from "react";
import { capitalized } from "~/ui/format/capitalized";
import { SeverityBadge } from "../severity-badge";

export const AlertSeverity = ({ severity, low }: Omit<ComponentProps<typeof SeverityBadge>, "text">) => (
  <SeverityBadge severity={severity} low={low} text={capitalized(severity)} />
);
