/*
 * Draws up to three lists: signals still awaited, signals to act on now, and signals that closed
 * lately. The feed is first cut to what the membership opens and then filtered, and what matches
 * beyond the cut is just counted for the upgrade tile. Feed signals and closed rows have different
 * shapes, so `actionableCard` and `recentCard` turn both into the same card model, which `card`
 * draws with the shared pins, bookmarks and copied mark. To show something early, the first render
 * draws few feed cards and no closed ones, and a deferred render adds the rest.
 */
import { Radio } from "lucide-react";
import { type ReactNode, useDeferredValue, useId, useMemo, useState } from "react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LocaleLink } from "~/core/locale/locale-link";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { useCopied } from "~/core/use-copied";
import type { ActionableSignal } from "~/feed/actionable/pick-actionable";
import type { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { PendingSignalsList } from "~/signals/awaiting/pending-signals-list";
import { CardItem } from "~/signals/card/card-item";
import { type SignalCardModel, signalCardModel } from "~/signals/card/card-model";
import { SignalGridCard } from "~/signals/card/signal-grid-card";
import { isWithheld } from "~/signals/signal";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { counted } from "~/ui/format/counts";
import { PulsingDot } from "~/ui/pulsing-dot";
import { awaitingLimit } from "./awaiting-limit";
import { CardGrid, LoadingCards } from "./card-grid";
import type { RecentSignalRow, RecentSignals } from "./recent-signals";
import { type DashboardFilters, passes, recentlyClosed } from "./recently-closed";
import { signalCopyText } from "./signal-copy-text";
import { useBookmarks } from "./use-bookmarks";
import { usePinnedSignals } from "./use-pinned-signals";

const firstCards = 4;
/**
 * Limits the cards, not the count in the heading: with 12 closed signals the title says (12) above
 * 8 cards.
 */
const closedLimit = 8;
const none: RecentSignalRow[] = [];

export interface ForYouTabProps {
  feed: ReturnType<typeof useActionableSignals>;
  /** Null when the latest signals couldn't be read. */
  recent: RecentSignals | null;
  filters: DashboardFilters;
}

/** The signals that can soon be acted on, those to act on now, and how the latest ones ended. */
export function ForYouTab({ feed, recent, filters }: ForYouTabProps) {
  const t = useSafeTranslations("signals");
  const { features } = usePlatformFeatures();
  const [pinned, togglePin] = usePinnedSignals();
  const { bookmarked, toggleBookmark } = useBookmarks();
  const [isCopied, markCopied] = useCopied();
  // `isCopied` is a single flag for the whole tab. This id ties it to one card; without it every
  // card would show the mark at once.
  const [lastCopied, setLastCopied] = useState<string | null>(null);

  const copy = async (signal: SignalCardModel) => {
    // When copying fails, the card isn't marked and no success message appears.
    if (!(await copyToClipboard(signalCopyText(signal)))) return;
    setLastCopied(signal.id);
    markCopied();
    say("success", t("toasts.signalCopied", { defaultValue: "Signal copied to clipboard" }));
  };
  // Feed signals leave `isLocked` at false, since the list was already cut to what the membership
  // opens. Closed rows pass it themselves, because withheld ones stay in their list as locked
  // cards.
  const card = (signal: SignalCardModel, isLocked = false) => (
    <CardItem key={signal.id}>
      <SignalGridCard
        signal={{ ...signal, isBookmarked: bookmarked.has(signal.id) }}
        isProviderSubscribed={!isLocked}
        isPinned={pinned.has(signal.id)}
        isCopied={isCopied && signal.id === lastCopied}
        onTogglePin={togglePin}
        onBookmark={(id) => toggleBookmark(id, signal.provider.id)}
        onCopy={copy}
      />
    </CardItem>
  );

  const limit = features.hasActionableFeed ? feed.totalCount : features.actionableFeedLimit;
  // Runs over the whole feed, including what the membership keeps closed, so the heading and the
  // upgrade tile can count it.
  const matching = feed.signals.filter(passes(filters));
  // Filtered only after the list was cut to what the membership opens. Otherwise people could see the rest by changing
  // the filters.
  const actionable = feed.signals.slice(0, limit).filter(passes(filters));
  // Suppose the limit is 3 and 6 signals of the feed match, 2 of them among its first 3. Then
  // `matching` has 6, `actionable` 2, and the tile offers 4 more.
  const locked = matching.length - actionable.length;
  // The first screen is drawn at once, and what lies below it a moment later.
  const drawn = useDeferredValue(actionable.length, firstCards);
  // The memo matters for the next line: `useDeferredValue` compares by identity, so a new array in
  // each render would set off another background render each time.
  const allClosed = useMemo(() => recentlyClosed(recent?.closed ?? none, filters, pinned), [recent, filters, pinned]);
  // Starts out empty, so the closed section is missing from the first render and is added by the
  // deferred one.
  const closed = useDeferredValue(allClosed, none);
  // With 10 actionable signals the first render draws 4 cards and reports 6 as missing; the
  // deferred render then draws all 10. With 2 signals `slice` yields 2, and `Math.max` turns 2 - 4
  // into 0.
  return (
    <div className="space-y-6">
      <PendingSignalsList limit={awaitingLimit} only={passes(filters)} />
      <FeedSection feed={feed} count={matching.length}>
        <CardGrid missing={Math.max(0, actionable.length - drawn)}>
          {actionable.slice(0, drawn).map((signal) => card(actionableCard(signal)))}
          {matching.length === 0 && (
            <li className="py-4 text-xs text-muted-foreground">None of them matches your filters.</li>
          )}
          {locked > 0 && <MoreForTraders count={locked} />}
        </CardGrid>
      </FeedSection>
      {closed.length > 0 && (
        <Section title={`${t("closed", { defaultValue: "Recently Closed" })} (${closed.length})`}>
          <CardGrid>{closed.slice(0, closedLimit).map((row) => card(recentCard(row), isWithheld(row)))}</CardGrid>
        </Section>
      )}
    </div>
  );
}

/**
 * The price has to come after the spread, so that the feed's `_currentPrice` replaces any price
 * from `signalCardModel`.
 */
const actionableCard = (signal: ActionableSignal): SignalCardModel => ({
  ...signalCardModel(signal),
  currentPrice: signal._currentPrice,
});

/**
 * The row holds the provider's fields side by side, while `signalCardModel` takes them nested
 * under `providers`. `isPremium` comes last so that it overrides the model's own value; it rests
 * on the same `isWithheld` test that locks the card.
 */
const recentCard = (row: RecentSignalRow): SignalCardModel => ({
  ...signalCardModel({
    ...row,
    providers: {
      name: row.provider_name,
      avatar_url: row.provider_avatar,
      is_verified: row.provider_verified,
      win_rate: row.provider_win_rate,
    },
  }),
  isPremium: isWithheld(row),
});

function Section({ title, mark, children }: { title: string; mark?: ReactNode; children: ReactNode }) {
  // The page has several sections, so a generated id keeps each one labelled by its own heading.
  const heading = useId();
  return (
    <section aria-labelledby={heading} className="space-y-3">
      <div className="flex items-center gap-2">
        {mark}
        <h2 id={heading} className="text-sm font-semibold text-foreground">
          {title}
        </h2>
      </div>
      {children}
    </section>
  );
}

interface FeedSectionProps {
  feed: ForYouTabProps["feed"];
  /** How many of the feed's signals match the filters. */
  count: number;
  /**
   * Drawn once the feed has loaded without error and holds at least one signal, whether or not any
   * of them matches the filters.
   */
  children: ReactNode;
}

/**
 * Loading comes before error, and error before the signals. The choice between cards and empty
 * state rests on `totalCount`, not on `count`: when the filters match nothing, the children still
 * appear and say so, and the empty state is left for a feed without signals.
 */
function FeedSection({ feed, count, children }: FeedSectionProps) {
  const t = useSafeTranslations("dashboard");
  const { totalCount, isLoading, error } = feed;
  const title = t("liveSignals", { defaultValue: "Signals to Act On Now" });
  return (
    <Section title={count > 0 ? `${title} (${count})` : title} mark={<PulsingDot className="size-2 bg-buy" />}>
      {isLoading ? (
        <LoadingCards />
      ) : error ? (
        // Replaces signals of an earlier read, too, since nobody should act on signals that may have ended.
        <ErrorPanel title="Couldn't load signals" error={error} onRetry={() => void feed.refetch()} />
      ) : totalCount > 0 ? (
        children
      ) : (
        <EmptyState
          icon={Radio}
          title={t("noSignalsAvailable", { defaultValue: "Nothing to act on right now" })}
          text={t("signalsWillAppear", {
            defaultValue: "Only signals from trusted providers (PPS 65+) with strong quality scores appear here.",
          })}
          action={
            <Button asChild variant="outline">
              <LocaleLink to="/marketplace">{t("browseProviders", { defaultValue: "Browse Providers" })}</LocaleLink>
            </Button>
          }
        />
      )}
    </Section>
  );
}

/** Leads to the plans. It stands below the cards or, where there is room, beside them. */
const MoreForTraders = ({ count }: { count: number }) => (
  <li className="flex flex-col items-center justify-center gap-3 rounded-lg border border-dashed border-primary/50 p-5 text-center sm:max-xl:col-span-2 min-[88rem]:col-span-2">
    <div>
      <p className="text-sm font-semibold text-balance text-foreground">
        {counted(count, "more actionable signal")} available
      </p>
      <p className="mt-1 text-xs text-balance text-muted-foreground">
        Upgrade to Trader to unlock the full “Signals to Act On Now” feed.
      </p>
    </div>
    <Button asChild variant="outline">
      <LocaleLink to="/pricing">Upgrade to Trader</LocaleLink>
    </Button>
  </li>
);
