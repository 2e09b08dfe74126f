/*
 * Shows a direction in capitals on a coloured badge, with its icon on request; any value but
 * exactly "buy" takes the sell colours.
 */
import { Badge } from "~/ui/badge";
import { DirectionIcon } from "./direction-icon";

export function DirectionBadge({ direction, hasIcon = false }: { direction: string; hasIcon?: boolean }) {
  return (
    <Badge variant={direction === "buy" ? "buy" : "sell"}>
      {hasIcon && <DirectionIcon direction={direction} />}
      {direction.toUpperCase()}
    </Badge>
  );
}
