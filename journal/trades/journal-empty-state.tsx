/*
 * Fills the place of the trade list when there is nothing to list, and tells a filter without
 * matches from a journal without trades.
 */
import { BookOpen, ListFilter } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";

/**
 * Only the empty journal offers a way to the marketplace; trades hidden by a filter need another
 * filter.
 */
export const JournalEmptyState = ({ hasAnyTrades }: { hasAnyTrades: boolean }) =>
  hasAnyTrades ? (
    <EmptyState
      icon={ListFilter}
      title="No trades match this filter"
      text="Try selecting a different outcome filter."
    />
  ) : (
    <EmptyState
      icon={BookOpen}
      title="Your journal is empty"
      text="Track signals from the marketplace to start your journal."
      action={
        <Button asChild size="lg" variant="outline">
          <LocaleLink to="/marketplace">Browse Marketplace</LocaleLink>
        </Button>
      }
    />
  );
