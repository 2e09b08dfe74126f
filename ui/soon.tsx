import { Badge } from "./badge";

/** Marks something that can be chosen or read about already, but does nothing yet. */
export const Soon = ({ className }: { className?: string }) => (
  <Badge variant="muted" className={className}>
    soon
  </Badge>
);
