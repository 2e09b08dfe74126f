import { VerifiedMark } from "~/provider/verified-mark";
import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";
import { cn } from "~/ui/cn";
import { plainPercent } from "~/ui/format/percent";
import type { SignalCardModel } from "./card-model";

type SignalProviderRowProps = { provider: SignalCardModel["provider"]; className?: string };

export function SignalProviderRow({ provider, className }: SignalProviderRowProps) {
  const { name, avatar, verified, winRate } = provider;
  return (
    <div className={cn("flex items-center gap-2 text-xs", className)}>
      <Avatar className="size-6">
        <AvatarImage src={avatar} alt="" loading="lazy" className="group-data-closed/card:opacity-60" />
        <AvatarFallback className="text-10 font-semibold">{name.slice(0, 2).toUpperCase() || "PR"}</AvatarFallback>
      </Avatar>
      <span className="truncate font-medium text-foreground">{name}</span>
      {verified && <VerifiedMark />}
      {winRate !== null && winRate > 0 && (
        <span className="ml-auto shrink-0 text-xs font-medium text-buy">{plainPercent(winRate)} WR</span>
      )}
    </div>
  );
}
