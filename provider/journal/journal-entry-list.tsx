/*
 * Lists the journal entries below two filters, one by outcome and one by visibility. The filters
 * are kept here and applied to the entries already loaded, so choosing one needs no request. What
 * passes goes to a long list that draws a card for each entry, or gives way to a hint if nothing
 * is left. The callbacks for changing an entry are only handed through to the cards.
 */
import { BookOpen, Eye, EyeOff, ListFilter } from "lucide-react";
import { useMemo, useState } from "react";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { ChoiceBar } from "~/ui/choice-bar";
import { EmptyState } from "~/ui/empty-state";
import { counted, grouped } from "~/ui/format/counts";
import { LongList } from "~/ui/long-list";
import { useListFocus } from "~/ui/use-list-focus";
import type { EntryDetailsProps } from "./entry-details";
import { filterEntries, type JournalFilters } from "./journal-filters";
import { ProviderJournalEntryCard } from "./provider-journal-entry-card";

/**
 * Takes the callbacks of the unfolded details as they are, so a new one there has to be supplied
 * by this list's parent too.
 */
interface JournalEntryListProps extends Omit<EntryDetailsProps, "entry"> {
  /**
   * All entries, unfiltered: the "All" choice and the line below the list count them. With 12
   * entries of which 3 pass, they read "All 12" and "Showing 3 of 12 journal entries".
   */
  entries: TradeJournalEntry[];
}

/** The entries, all of them or by how they ended and who may read them. */
export function JournalEntryList({ entries, ...actions }: JournalEntryListProps) {
  // Both filters share one object, so each bar spreads the current one and replaces its own field.
  // Otherwise choosing an outcome would drop the visibility.
  const [filters, setFilters] = useState<JournalFilters>({ outcome: "all", visibility: "all" });
  // Filtered again only if the entries or filters change, so other renders give the list the same
  // array.
  const shown = useMemo(() => filterEntries(entries, filters), [entries, filters]);
  // An entry can disappear from the list by its own visibility switch, and take the focus along.
  const list = useListFocus<HTMLUListElement>(shown.length);
  return (
    <>
      <fieldset className="flex flex-wrap items-center gap-2">
        <legend className="sr-only">Journal filters</legend>
        <ListFilter aria-hidden className="size-4 text-muted-foreground max-sm:hidden" />
        <ChoiceBar
          isField
          name="Filter by outcome"
          value={filters.outcome}
          onChange={(outcome) => setFilters({ ...filters, outcome })}
          options={[
            ["all", `All ${grouped(entries.length)}`],
            ["win", "Wins"],
            ["loss", "Losses"],
          ]}
          className="max-sm:w-full"
        />
        <ChoiceBar
          isField
          name="Filter by visibility"
          value={filters.visibility}
          onChange={(visibility) => setFilters({ ...filters, visibility })}
          options={[
            ["all", "All"],
            ["public", <Labelled key="public" icon={Eye} text="Public" />],
            ["private", <Labelled key="private" icon={EyeOff} text="Private" />],
          ]}
          className="max-sm:w-full"
        />
      </fieldset>
      {shown.length === 0 ? (
        <EmptyState
          icon={BookOpen}
          title="No entries match your filters"
          text="Try adjusting outcome or visibility filters"
        />
      ) : (
        <>
          <LongList
            ref={list}
            tabIndex={-1}
            rows={shown}
            rowHeight={88}
            aria-label="Journal entries"
            className="flex flex-col gap-2 outline-hidden"
          >
            {(entry) => <ProviderJournalEntryCard entry={entry} {...actions} />}
          </LongList>
          <p className="text-center text-xs text-muted-foreground">
            Showing {grouped(shown.length)} of {counted(entries.length, "journal entry", "journal entries")}
          </p>
        </>
      )}
    </>
  );
}

/**
 * Puts an icon before a choice's text. The icon is hidden from screen readers because the text
 * says the same. Renaming it to `Icon` matters: JSX takes a lowercase tag for an HTML element.
 */
const Labelled = ({ icon: Icon, text }: { icon: typeof Eye; text: string }) => (
  <>
    <Icon aria-hidden className="size-3" />
    {text}
  </>
);
