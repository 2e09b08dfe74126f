/*
 * Draws the filters of the audit log: a text search, action, module and a range of days. It holds
 * no state of its own; values come in as props and changes go out through the callbacks.
 * `onChoose` gets only the fields that changed, and the owner merges them into the choice.
 */
import { subDays } from "date-fns/subDays";
import { DayChoice } from "~/admin/day-choice";
import { FilterSelect } from "~/core/filter-select";
import { Button } from "~/ui/button";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { rightNow } from "~/ui/clock";
import { SearchField } from "~/ui/search-field";
import { type AuditChoice, actionOptions, moduleOptions } from "./audit-choice";

interface AuditFiltersProps {
  search: string;
  choice: AuditChoice;
  /**
   * Worked out by the owner; it only decides whether "Clear all" is drawn.
   */
  isActive: boolean;
  onSearch: (text: string) => void;
  /**
   * A field that is present but undefined removes that bound, while a field left out stays as it
   * was. This is how one end of the range can be emptied without touching the other.
   */
  onChoose: (change: Partial<AuditChoice>) => void;
  onClear: () => void;
}

/**
 * The two day choices limit each other: the first is offered up to the second, or up to today if
 * that is unset, and the second from the first up to today. The shortcuts set both ends in one
 * change, so the log isn't read for a half-changed range. On 15 May, "Last 7 days" sets 8 May and
 * 15 May.
 */
export function AuditFilters({ search, choice, isActive, onSearch, onChoose, onClear }: AuditFiltersProps) {
  const { action, module, from, to } = choice;
  // Taken once per render, so the limits and the shortcuts agree on what today is.
  const today = rightNow();
  return (
    <Card>
      <CardHeader>
        <CardTitle>Filters</CardTitle>
      </CardHeader>
      <CardContent className="flex flex-col gap-3">
        <div className="flex flex-wrap gap-2">
          <SearchField
            name="Search this page"
            placeholder="Search by keyword, username, or action..."
            clear="Clear search"
            value={search}
            onChange={onSearch}
            className="min-w-64 flex-1"
          />
          <FilterSelect
            name="Action Type"
            value={action}
            options={actionOptions}
            onChange={(chosen) => onChoose({ action: chosen })}
          />
          <FilterSelect
            name="Module"
            value={module}
            options={moduleOptions}
            onChange={(chosen) => onChoose({ module: chosen })}
          />
        </div>
        <div className="flex flex-wrap items-center gap-2 text-xs text-muted-foreground">
          <span>Date Range:</span>
          <DayChoice
            day={from}
            otherwise="From date"
            latest={to ?? today}
            onChoose={(day) => onChoose({ from: day })}
          />
          <span>to</span>
          <DayChoice
            day={to}
            otherwise="To date"
            earliest={from}
            latest={today}
            onChoose={(day) => onChoose({ to: day })}
          />
          {[7, 30].map((days) => (
            <Button
              key={days}
              variant="outline"
              size="lg"
              onClick={() => onChoose({ from: subDays(today, days), to: today })}
            >
              Last {days} days
            </Button>
          ))}
          {isActive && (
            <Button variant="ghost" size="lg" onClick={onClear}>
              Clear all
            </Button>
          )}
        </div>
      </CardContent>
    </Card>
  );
}
