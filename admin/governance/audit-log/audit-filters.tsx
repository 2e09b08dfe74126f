import { FilterSelect } from "~/core/filter-select";
import { Button } from "~/ui/button";
import { Calendar } from "~/ui/calendar";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { DayButton } from "~/ui/day-button";
import { fullDay } from "~/ui/format/dates";
import { SearchField } from "~/ui/search-field";
import { type AuditChoice, actionOptions, daysAgo, moduleOptions } from "./audit-choice";

interface AuditFiltersProps {
  search: string;
  choice: AuditChoice;
  isActive: boolean;
  onSearch: (text: string) => void;
  onChoose: (change: Partial<AuditChoice>) => void;
  onClear: () => void;
}

export function AuditFilters({ search, choice, isActive, onSearch, onChoose, onClear }: AuditFiltersProps) {
  const { action, module, from, to } = choice;
  const today = new Date();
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
          <DayButton text={from ? fullDay(from) : "From date"}>
            <Calendar
              mode="single"
              autoFocus
              defaultMonth={from}
              selected={from}
              onSelect={(day) => onChoose({ from: day })}
              disabled={[{ after: today }, ...(to ? [{ after: to }] : [])]}
            />
          </DayButton>
          <span>to</span>
          <DayButton text={to ? fullDay(to) : "To date"}>
            <Calendar
              mode="single"
              autoFocus
              defaultMonth={to}
              selected={to}
              onSelect={(day) => onChoose({ to: day })}
              disabled={[{ after: today }, ...(from ? [{ before: from }] : [])]}
            />
          </DayButton>
          {[7, 30].map((days) => (
            <Button key={days} variant="outline" onClick={() => onChoose({ from: daysAgo(days), to: today })}>
              Last {days} days
            </Button>
          ))}
          {isActive && (
            <Button variant="ghost" onClick={onClear}>
              Clear all
            </Button>
          )}
        </div>
      </CardContent>
    </Card>
  );
}
