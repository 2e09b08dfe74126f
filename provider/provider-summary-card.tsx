/*
 * Draws a compact card for one provider: picture, name, description, a link to the profile and
 * three figures. Everything comes in through props, so the caller does the reading and also
 * decides where the link leads and how a missing figure is written.
 */
import type { Tables } from "~/core/backend/database.gen";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";

/**
 * Lists columns instead of taking the whole row, so a query that selects just these is enough.
 */
export type SignalProvider = Pick<
  Tables<"providers">,
  "id" | "name" | "avatar_url" | "description" | "is_verified" | "win_rate" | "total_signals" | "followers_count"
>;

interface ProviderSummaryCardProps {
  provider: SignalProvider;
  /** Where "Profile" leads: visitors and signed-in users have profile pages of their own. */
  profile: Address;
  /** Keeps the description to one line instead of two. */
  isBrief?: boolean;
  /** Stands for a figure that isn't known. */
  unknown?: string;
}

/**
 * An empty description is replaced like a missing one, because of the ||. The brief form merely
 * cuts the text off by style, so the full description is still in the page.
 */
export function ProviderSummaryCard({ provider, profile, isBrief, unknown = "—" }: ProviderSummaryCardProps) {
  // For the figures 0 counts as known: a win rate of 0 reads "0%" and no followers read 0. Only a
  // missing value gives way to the placeholder, which is why the tiles test for null or use ?? and
  // not ||.
  const { name, win_rate: winRate, total_signals: signals, followers_count: followers } = provider;
  return (
    <Card className="space-y-3 p-3">
      <div className="flex items-center gap-2.5">
        <Portrait name={provider.name} picture={provider.avatar_url} className="size-10" />
        <div className="min-w-0 flex-1">
          <h2 className="flex items-center gap-1 text-sm font-semibold text-foreground">
            <span className="truncate">{name}</span>
            {provider.is_verified && <VerifiedMark />}
          </h2>
          <p className={cn("text-xs text-muted-foreground", isBrief ? "truncate" : "line-clamp-2")}>
            {provider.description || "Signal Provider"}
          </p>
        </div>
        <Button asChild variant="outline" size="sm">
          <LocaleLink to={profile}>Profile</LocaleLink>
        </Button>
      </div>
      <FigureRow className="grid-cols-3">
        <FigureTile label="Win Rate" value={winRate === null ? unknown : `${winRate}%`} />
        <FigureTile label="Signals" value={signals ?? unknown} />
        <FigureTile label="Followers" value={followers ?? unknown} />
      </FigureRow>
    </Card>
  );
}
