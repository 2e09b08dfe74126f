/*
 * Arranges the public page of a signal: a bar with a way back, the heading with badges, the card,
 * the analysis, the provider and the invitation to sign up. It fetches nothing for the signal
 * itself and gets it ready from its parent. Parts without data are left out, while the card, the
 * invitation and the risk note are always there.
 */
import { PublicPageBar } from "~/core/chrome/public-page-bar";
import { MiniLeaderboard } from "~/discovery/mini-leaderboard";
import { ProviderSummaryCard } from "~/provider/provider-summary-card";
import { Card } from "~/ui/card";
import { StateBadge } from "~/ui/state-badge";
import { DirectionBadge } from "../direction-badge";
import { ResultBadge } from "../result-badge";
import { maskPrices } from "./mask-prices";
import { isFinished, type PublicSignal } from "./public-signal";
import { PublicSignalCard } from "./public-signal-card";
import { SignUpInvitation } from "./sign-up-invitation";

export function PublicSignalView({ signal }: { signal: PublicSignal }) {
  // The column has a plural name but holds a single provider or null. With null, both the summary
  // and the leaderboard are dropped, as the latter needs the id of the current provider.
  const { asset, direction, status, result, analysis, providers: provider } = signal;
  // A finished signal shows its result, an active one is marked as live, and a status such as
  // "pending" gets no badge. The analysis is free text and may name the levels that the query
  // leaves out, so it is masked first. Cutting it to three lines is only a matter of style: the
  // whole text is still in the page.
  return (
    <>
      <PublicPageBar label="Signal navigation" back={["/marketplace", "Back to marketplace"]} className="max-w-2xl">
        <span className="text-sm font-semibold text-foreground">Signal Details</span>
      </PublicPageBar>
      <main className="mx-auto w-full max-w-2xl space-y-3 px-3 pt-4 pb-[calc(var(--mobile-nav-height)+1.5rem)] sm:px-4">
        <div className="flex flex-wrap items-center gap-2">
          <h1 className="font-mono text-2xl font-bold text-foreground">{asset}</h1>
          <DirectionBadge direction={direction} hasIcon />
          {isFinished(status) ? (
            <ResultBadge result={result} />
          ) : (
            status === "active" && <StateBadge state="running">LIVE</StateBadge>
          )}
        </div>
        <PublicSignalCard signal={signal} />
        {analysis && (
          <Card className="p-3">
            <h2 className="mb-1.5 text-sm font-semibold">Analysis</h2>
            <p className="line-clamp-3 text-xs leading-relaxed wrap-anywhere text-muted-foreground">
              {maskPrices(analysis)}
            </p>
          </Card>
        )}
        {provider && (
          <>
            <ProviderSummaryCard provider={provider} profile={`/p/${provider.id}`} isBrief unknown="--" />
            <MiniLeaderboard currentProviderId={provider.id} />
          </>
        )}
        <SignUpInvitation signalId={signal.id} />
        <p className="mx-auto max-w-lg pt-2 text-center text-xs leading-relaxed text-muted-foreground">
          Trading involves significant risk of loss. Past performance does not guarantee future results. Vornacle
          provides decision-support tools, not financial advice. Always do your own research.
        </p>
      </main>
    </>
  );
}
