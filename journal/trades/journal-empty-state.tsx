import { BookOpen, ListFilter } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";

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
      text="Signals that you track come here when they close. Until then they stand among your bookmarks."
      action={
        <div className="flex flex-wrap justify-center gap-2">
          <Button asChild size="lg" variant="outline">
            <LocaleLink to="/marketplace">Browse Marketplace</LocaleLink>
          </Button>
          <Button asChild size="lg" variant="outline">
            <LocaleLink to="/community/bookmarks?tab=signals">Tracked Signals</LocaleLink>
          </Button>
        </div>
      }
    />
  );
