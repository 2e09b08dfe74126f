import { Badge } from "./badge";

/** Stands beside what can be chosen or read about before it does anything. */
export const Soon = ({ className }: { className?: string }) => (
  <Badge variant="muted" className={className}>
    soon
  </Badge>
);
