/*
 * Shows who gave the signal, with the win rate at the end of the line when there is one to show.
 */
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import type { SignalCardModel } from "./card-model";

/**
 * The class name comes from the caller, which uses it for spacing and for stacking above the
 * card's link.
 */
type SignalProviderRowProps = { provider: SignalCardModel["provider"]; className?: string };

export function SignalProviderRow({ provider, className }: SignalProviderRowProps) {
  // An empty name gives the portrait "Provider" to work with, while the text beside it stays
  // empty. A win rate of null or 0 is left out.
  const { name, avatar, verified, winRate } = provider;
  return (
    <div className={cn("flex items-center gap-2 text-xs", className)}>
      <Portrait
        name={name || "Provider"}
        picture={avatar}
        className="size-6 group-data-closed/card:[&_img]:opacity-60"
      />
      <span className="truncate font-medium text-foreground">{name}</span>
      {verified && <VerifiedMark />}
      {winRate !== null && winRate > 0 && (
        <span className="ml-auto shrink-0 text-xs font-medium text-buy">{plainPercent(winRate)} WR</span>
      )}
    </div>
  );
}
