/*
 * Shows the fields that narrow down the ledger, and a Clear button once one of them differs from
 * its default. No state is kept here: each field shows its value from the filters, and a change
 * hands a complete new filter state to onChange. Days and amounts stay text as well, and choiceOf
 * later turns them into limits.
 */
import { X } from "lucide-react";
import type { ComponentProps, ReactNode } from "react";
import { FilterSelect } from "~/core/filter-select";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { NumberTextInput } from "~/ui/form/number-input";
import { isUnclear } from "~/ui/form/typed-number";
import { Input } from "~/ui/input";
import { SearchField } from "~/ui/search-field";
import { isFiltered, type TransactionFilterState } from "./transaction-choice";

const tinted = (text: string, look: string) => <span className={look}>{text}</span>;

/**
 * The first text of each pair is the value that the filters hold. "all" is also the default in
 * everything, so choosing it again counts as no filter.
 */
const statuses: [string, ReactNode][] = [
  ["all", "All Status"],
  ["success", tinted("Success", "text-success")],
  ["failed", tinted("Failed", "text-destructive")],
  ["pending", tinted("Pending", "text-warning")],
  ["refunded", tinted("Refunded", "text-muted-foreground")],
];

/**
 * "all" has to stay the value for no choice here too: the volume chart compares the method with it
 * to leave the method out.
 */
const methods: [string, string][] = [
  ["all", "All Methods"],
  ["stripe", "Stripe"],
  ["paypal", "PayPal"],
  ["crypto", "Crypto"],
];

interface TransactionFiltersProps {
  filters: TransactionFilterState;
  onChange: (filters: TransactionFilterState) => void;
  onClear: () => void;
}

export function TransactionFilters({ filters, onChange, onClear }: TransactionFiltersProps) {
  // Takes the field first and its value later, so set("minAmount") is a ready handler for one
  // field. The spread keeps the other fields, which would otherwise be lost with each change.
  const set = (field: keyof TransactionFilterState) => (value: string) => onChange({ ...filters, [field]: value });
  return (
    <div className="flex flex-wrap items-center gap-2">
      <SearchField
        name="Search transactions"
        placeholder="Search by ID or User"
        value={filters.search}
        onChange={set("search")}
        className="min-w-0 grow basis-full sm:basis-56"
      />
      <FilterSelect name="Status" value={filters.status} options={statuses} onChange={set("status")} />
      <FilterSelect name="Method" value={filters.method} options={methods} onChange={set("method")} />
      <Span>
        <DayField name="From date" value={filters.dateFrom} onValue={set("dateFrom")} />
        <DayField name="To date" value={filters.dateTo} onValue={set("dateTo")} />
      </Span>
      <Span>
        <AmountField
          name="Lowest amount"
          placeholder="Min $"
          value={filters.minAmount}
          onTextChange={set("minAmount")}
        />
        <AmountField
          name="Highest amount"
          placeholder="Max $"
          value={filters.maxAmount}
          onTextChange={set("maxAmount")}
        />
      </Span>
      {isFiltered(filters) && (
        <Button variant="ghost" onClick={onClear}>
          <X aria-hidden /> Clear
        </Button>
      )}
    </div>
  );
}

/** Two fields for the ends of a range. */
const Span = ({ children: [first, last] }: { children: [ReactNode, ReactNode] }) => (
  <div className="flex items-center gap-1.5 text-muted-foreground max-sm:w-full">
    {first}
    <span aria-hidden>-</span>
    {last}
  </div>
);

interface DayFieldProps {
  name: string;
  value: string;
  onValue: (day: string) => void;
}

/**
 * A date input gives a day as 2027-01-03, a form whose text order is also the order of the days,
 * so reversed ends can be found by comparing texts. A cleared field gives an empty text, which
 * stands for no day.
 */
const DayField = ({ name, value, onValue }: DayFieldProps) => (
  <Input
    type="date"
    aria-label={name}
    value={value}
    onChange={({ target }) => onValue(target.value)}
    className={cn("min-w-0 sm:w-36", formFieldStyle)}
  />
);

/**
 * A text that can't be read as a number stays in the field, though choiceOf sets no limit for it.
 * The name is taken out of the other props because it becomes the label, not the name attribute of
 * the input.
 */
const AmountField = ({ name, ...input }: ComponentProps<typeof NumberTextInput>) => (
  <NumberTextInput
    {...input}
    aria-label={name}
    aria-invalid={isUnclear(input.value)}
    className={cn("min-w-0 sm:w-20", formFieldStyle)}
  />
);
