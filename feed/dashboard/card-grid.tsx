import type { ReactNode } from "react";
import { cn } from "~/ui/cn";
import { SignalCardSkeleton } from "~/ui/signal-card-skeleton";

interface CardGridProps {
  /** How many cards are still to come. Room is kept for them, as much as for those that are there. */
  missing?: number;
  children: ReactNode;
}

export const CardGrid = ({ missing = 0, children }: CardGridProps) => (
  <ul
    className={cn(
      "grid grid-cols-1 gap-3 sm:grid-cols-2 xl:grid-cols-3 min-[88rem]:grid-cols-4",
      missing > 0 && "auto-rows-fr",
    )}
  >
    {children}
    {Array.from({ length: missing }, (_, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: nothing tells them apart
      <li key={position} aria-hidden />
    ))}
  </ul>
);

export const LoadingCards = () => (
  <CardGrid>
    {["first", "second", "third", "fourth"].map((name) => (
      <li key={name}>
        <SignalCardSkeleton />
      </li>
    ))}
  </CardGrid>
);
