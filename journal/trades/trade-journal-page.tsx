/*
 * Decides whether the visitor gets this journal at all, then loads their trades and spreads them
 * over the page. One query supplies everything: its rows are split into closed trades, which feed
 * the statistics, insights, toolbar and list, and open ones, which are merely counted for a badge.
 * A live subscription names the key of that query, tying changes in the table to what is shown.
 */
import { useQuery } from "@tanstack/react-query";
import { BookOpen } from "lucide-react";
import { useMemo } from "react";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { UpgradeOffer } from "~/core/entitlements/upgrade-offer";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { useSafeTranslations } from "~/core/translation";
import { useOnceTrue } from "~/core/use-once-true";
import { LivePill } from "~/signals/live-pill";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { isClosed, isOpen, type TradeJournalEntry, tradeJournal } from "../trade-journal";
import { summarizeTrades } from "../trade-statistics";
import { enoughForInsights } from "./auto-insights";
import { InsightsPanel } from "./insights-panel";
import { JournalEmptyState } from "./journal-empty-state";
import { JournalToolbar } from "./journal-toolbar";
import { StatisticsPanel } from "./statistics-panel";
import { TradeList } from "./trade-list";

/** What a follower has traded. Providers have a journal of their own. */
export function TradeJournalPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  // False while the role is still loading, so a signed-in user sees the journal in the meantime.
  // Once the role turns out to be a provider's, the journal gives way to nothing and the redirect
  // gets its target.
  const isElsewhere = !loading && isProvider;
  useRedirect(isElsewhere && "/provider/journal");
  // The key remounts the journal when another user signs in, so that no chosen tab or half-written
  // reflection carries over from the previous one.
  return user && !isElsewhere ? <TradeJournal key={user.id} userId={user.id} /> : null;
}

/**
 * A single shared array, because writing [] in the component would create a new one on each
 * render, and the memos that depend on the trades would run again every time while there is no
 * data.
 */
const none: TradeJournalEntry[] = [];

function TradeJournal({ userId }: { userId: string }) {
  const t = useSafeTranslations("journal");
  const common = useSafeTranslations("common");
  const { isFreeUser, isLoading } = usePlatformFeatures();
  // The same options serve the query and the live subscription below, so the key that is watched
  // can't drift from the key that was read.
  const read = tradeJournal(userId);
  const journal = useQuery(read);
  useLiveQueries([read.queryKey], "trade-journal-realtime", [
    { table: "trade_journal", filter: `user_id=eq.${userId}` },
  ]);
  const trades = journal.data ?? none;
  // Filtering and summing are repeated only when the trades change. The stable array matters
  // further down too, since the list memoizes its own filtering by it.
  const closed = useMemo(() => trades.filter(isClosed), [trades]);
  const summary = useMemo(() => summarizeTrades(closed), [closed]);
  // Open trades appear in this count alone; neither the summary nor the list includes them.
  const pending = useMemo(() => trades.filter(isOpen).length, [trades]);

  // Until the membership is known, the buttons can't tell where they lead.
  const isKnown = useOnceTrue(!isLoading);
  // This return has to stay below all hooks, because React needs the same hooks in the same order
  // on every render.
  if (!isKnown) return <Loading className="p-3 sm:p-4 lg:p-6" />;
  return (
    <Page
      title="Trade Journal"
      description="Track your trades and analyze performance"
      icon={BookOpen}
      actions={
        <>
          <LivePill text={t("live")} />
          {pending > 0 && (
            <Badge variant="muted" className="rounded-full px-2">
              {pending} {t("pending")}
            </Badge>
          )}
          <JournalToolbar closed={closed} isUnread={!journal.data} />
        </>
      }
    >
      {journal.isPending && <Skeleton className="h-12 rounded-lg" />}
      {journal.data && <StatisticsPanel summary={summary} />}
      {closed.length >= enoughForInsights && <InsightsPanel closed={closed} summary={summary} />}
      <QueryView
        query={journal}
        loading={<Loading />}
        failed={{
          title: common("error", { defaultValue: "Failed to load journal entries." }),
          description: common("refresh", { defaultValue: "Please try again." }),
        }}
      >
        {() =>
          closed.length > 0 ? (
            <TradeList closed={closed} summary={summary} />
          ) : (
            <JournalEmptyState hasAnyTrades={trades.length > 0} />
          )
        }
      </QueryView>
      {isFreeUser && (
        <UpgradeOffer
          title="Upgrade to Trader for export, to Pro for advanced journal analytics and insights"
          text="Trader unlocks CSV/JSON export and trade reports, Pro deep performance analytics as well."
          action="Upgrade"
        />
      )}
    </Page>
  );
}

/**
 * Stands in for the whole page while the membership is loading, and for the list alone while the
 * trades are. Only the first use passes padding, as there is no Page around it yet.
 */
const Loading = ({ className }: { className?: string }) => (
  <div
    role="status"
    aria-live="polite"
    aria-label="Loading trade journal"
    className={cn("flex flex-col gap-2", className)}
  >
    {["first", "second", "third"].map((name) => (
      <Skeleton key={name} className="h-28 rounded-lg" />
    ))}
  </div>
);
