/*
 * Two small icons that mark a group as broadcast only or locked, each labelled for screen readers.
 */
import { Lock, Megaphone } from "lucide-react";

const look = "size-3.5 shrink-0 text-muted-foreground";

export const BroadcastMark = () => <Megaphone role="img" aria-label="Broadcast only" className={look} />;

export const LockMark = ({ label }: { label: "Locked" | "Subscribers only" }) => (
  <Lock role="img" aria-label={label} className={look} />
);
