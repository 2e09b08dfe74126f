import type { ReactNode } from "react";
import { SignalCardSkeleton } from "~/ui/signal-card-skeleton";

export const CardGrid = ({ children }: { children: ReactNode }) => (
  <ul className="grid grid-cols-1 gap-3 sm:grid-cols-2 xl:grid-cols-3 min-[88rem]:grid-cols-4">{children}</ul>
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
