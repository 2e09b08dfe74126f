import { BadgeCheck } from "lucide-react";
import { cn } from "~/ui/cn";

export function VerifiedMark({ className }: { className?: string }) {
  return (
    <BadgeCheck role="img" aria-label="Verified provider" className={cn("size-3 shrink-0 text-accent", className)} />
  );
}
