/*
 * Gives the journal's analyses their shared data and frame. A page calls useAnalysedTrades with
 * its own filter and passes the result on as `read`, from which AnalyticsPage chooses between
 * placeholder, error note and content. The links to the other analyses stay in place even when the
 * journal couldn't be read.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowRight, type LucideIcon } from "lucide-react";
import { type ReactNode, useMemo } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { counted, grouped } from "~/ui/format/counts";
import { Page } from "~/ui/page";
import { Skeleton } from "~/ui/skeleton";
import { UnreadNote } from "~/ui/unread-note";
import { isClosed, type TradeJournalEntry, tradeJournal } from "./trade-journal";

/**
 * The signed-in user's trades that an analysis counts. The list is empty while the journal is read, and when it can't
 * be read.
 */
export function useAnalysedTrades(isMeant: (trade: TradeJournalEntry) => boolean) {
  const { data: journal, isPending, refetch } = useQuery(tradeJournal(useAuth().user?.id));
  // The filter is a dependency, so pass a function that stays the same between renders. One
  // written inline would filter again on each render and give a new array. The empty list is made
  // inside the memo for the same reason.
  const trades = useMemo(() => journal?.filter(isMeant) ?? [], [journal, isMeant]);
  return { journal, trades, isPending, refetch };
}

interface AnalyticsPageProps {
  title: string;
  icon: LucideIcon;
  actions?: ReactNode;
  /** Names what is loading, such as "performance overview". */
  subject: string;
  /**
   * Carries the journal beside the trades, because an empty list of trades alone can't tell a
   * failed read from a journal without matches.
   */
  read: ReturnType<typeof useAnalysedTrades>;
  /** The other analyses. */
  links: [path: Address, title: string, text: string][];
  /**
   * Also shown when the journal was read but no trade matches, so the content has to cope with an
   * empty list.
   */
  children: ReactNode;
}

/** Says which trades the page counts where it leaves some out. The journal itself counts all closed ones. */
function whatCounts({ journal = [], trades }: AnalyticsPageProps["read"]): string | undefined {
  // Holds only if the page's filter picks nothing but closed trades. With 12 closed and 9 of them
  // counted, 3 are left out.
  const others = journal.filter(isClosed).length - trades.length;
  if (trades.length === 0 || others === 0) return undefined;
  return `Counts the ${counted(trades.length, "trade")} that followed a signal, not the ${grouped(others)} of your own`;
}

/** The frame of the journal's analyses. */
export function AnalyticsPage({ title, icon, actions, subject, read, links, children }: AnalyticsPageProps) {
  const { user } = useAuth();
  if (!user) return null;
  // Comes before the look at the journal, which is undefined while loading too and would bring up
  // the error note.
  if (read.isPending) return <Loading subject={subject} />;
  return (
    <Page
      title={title}
      description={whatCounts(read)}
      icon={icon}
      actions={actions}
      backHref="/journal"
      backLabel="Back to journal"
    >
      {read.journal ? (
        children
      ) : (
        <UnreadNote onRetry={read.refetch}>
          Your trades couldn't be read. Until they are, this analysis stays empty.
        </UnreadNote>
      )}
      <nav aria-label="More analytics" className="grid gap-3 sm:grid-cols-2">
        {links.map(([path, name, text]) => (
          <LocaleLink
            key={path}
            to={path}
            className="flex items-center gap-3 rounded-lg border bg-card p-3 outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
          >
            <span className="min-w-0 flex-1">
              <span className="block text-xs font-semibold text-foreground">{name}</span>
              <span className="block text-xs text-muted-foreground">{text}</span>
            </span>
            <ArrowRight aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          </LocaleLink>
        ))}
      </nav>
    </Page>
  );
}

/**
 * The grey blocks have no text, so the label tells a screen reader what is on its way.
 */
const Loading = ({ subject }: { subject: string }) => (
  <div
    role="status"
    aria-live="polite"
    aria-label={`Loading ${subject}`}
    className="mx-auto flex w-full max-w-7xl flex-col gap-4 p-3 sm:p-4 lg:p-6"
  >
    <Skeleton className="h-8 w-64 max-w-full" />
    {["first", "second", "third"].map((name) => (
      <Skeleton key={name} className="h-44 rounded-lg" />
    ))}
  </div>
);
