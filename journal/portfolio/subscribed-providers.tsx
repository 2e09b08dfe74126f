/*
 * Lists the followed providers with their key figures, the results of a few signals, a link to the
 * profile and a button to unfollow. Providers stand in the order in which they are passed in, and
 * the chips show the first three of a provider's signals as they are ordered there. Nothing is
 * sorted here, so a different order has to come from the caller.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { useFollowProvider } from "~/discovery/following/use-follow-provider";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card, CardHeader, CardTitle } from "~/ui/card";
import { counted, grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { SubmitButton } from "~/ui/submit-button";
import { useListFocus } from "~/ui/use-list-focus";
import { VerifiedMark } from "~/ui/verified-mark";
import type { FollowedProviderSummary, PortfolioSignal } from "./build-portfolio";

export function SubscribedProviders({ providers }: { providers: FollowedProviderSummary[] }) {
  // The flag is shared by all rows: while one provider is being unfollowed, no other can be.
  const { unfollow, isUnfollowing } = useFollowProvider();
  // The hook gets the length of the list, which shrinks when an unfollowed provider drops out. The
  // list itself has a tabIndex of -1, so it can take the focus from code without becoming a stop
  // for the Tab key.
  const list = useListFocus<HTMLUListElement>(providers.length);
  return (
    <Card>
      <CardHeader className="h-12 flex-row items-center gap-2 border-b">
        <CardTitle>Followed Providers</CardTitle>
        <Badge variant="secondary">{grouped(providers.length)}</Badge>
      </CardHeader>
      <ul ref={list} tabIndex={-1} aria-label="Followed providers" className="divide-y outline-hidden">
        {providers.map((provider) => (
          <li key={provider.id} className="flex flex-wrap items-center gap-x-4 gap-y-2 px-3 py-2.5">
            <Provider provider={provider} />
            <RecentChips signals={provider.signals.slice(0, 3)} />
            <div className="flex gap-1.5 max-sm:w-full max-sm:*:flex-1">
              <Button asChild variant="outline" size="sm">
                <LocaleLink to={`/provider/${provider.id}`}>Profile</LocaleLink>
              </Button>
              <SubmitButton
                type="button"
                variant="outline"
                size="sm"
                disabled={isUnfollowing}
                onClick={() => unfollow(provider.id)}
                className="hover:text-sell"
              >
                Unfollow
              </SubmitButton>
            </div>
          </li>
        ))}
      </ul>
    </Card>
  );
}

/**
 * Missing figures are shown as 0, so a win rate of null and one of 0 look the same here. The line
 * with the date is left out when there is none.
 */
const Provider = ({ provider }: { provider: FollowedProviderSummary }) => (
  <div className="flex min-w-0 flex-1 basis-64 items-center gap-3">
    <div className="relative shrink-0">
      <Portrait name={provider.name} picture={provider.avatar_url} className="size-9" />
      {provider.is_verified && <VerifiedMark className="absolute -right-0.5 -bottom-0.5 size-4 rounded-full bg-card" />}
    </div>
    <div className="min-w-0">
      <p className="truncate text-sm font-semibold text-foreground">{provider.name}</p>
      <p className="text-xs text-muted-foreground">
        <span className="figure">{plainPercent(provider.win_rate ?? 0)}</span> •{" "}
        {counted(provider.total_signals ?? 0, "signal")} • {counted(provider.followers_count ?? 0, "follower")}
      </p>
      {provider.created_at && <p className="text-xs text-muted-foreground">Since {fullDay(provider.created_at)}</p>}
    </div>
  </div>
);

/**
 * Holds only the results that have a colour. For a break-even or a signal without a result the
 * lookup finds nothing, and RecentChips falls back to the muted badge.
 */
const variants: Record<string, BadgeVariant> = { win: "buy", loss: "sell" };

/**
 * Checks for null and not for a falsy value, so a break-even of 0 still shows its percentage,
 * while a signal without one shows the asset alone.
 */
const chipText = ({ asset, pnl_percentage: percent }: PortfolioSignal): string =>
  percent === null ? asset : `${asset} ${signedPercent(percent, 0)}`;

const RecentChips = ({ signals }: { signals: PortfolioSignal[] }) => (
  <div className="flex flex-wrap gap-1 max-sm:hidden">
    {signals.length === 0 && <span className="text-xs text-muted-foreground">No signals</span>}
    {signals.map((signal) => (
      <Badge key={signal.id} variant={variants[signal.result ?? ""] ?? "muted"}>
        {chipText(signal)}
      </Badge>
    ))}
  </div>
);
