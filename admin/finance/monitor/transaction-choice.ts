import { typedNumber } from "~/ui/form/typed-number";
import type { LedgerChoice } from "../payment-transactions";

/** What the fields above the list hold. */
export interface TransactionFilterState {
  search: string;
  status: string;
  method: string;
  /** A day, 2027-01-03. */
  dateFrom: string;
  dateTo: string;
  minAmount: string;
  maxAmount: string;
}

export const everything: TransactionFilterState = {
  search: "",
  status: "all",
  method: "all",
  dateFrom: "",
  dateTo: "",
  minAmount: "",
  maxAmount: "",
};

export const isFiltered = (filters: TransactionFilterState): boolean =>
  Object.entries(everything).some(([field, value]) => filters[field as keyof TransactionFilterState] !== value);

/**
 * The first and the last moment of the chosen days, in whichever order these were chosen. A single day lasts from its
 * start to its end.
 */
function momentsOf(from: string, to: string) {
  const [first, last] = to && to < from ? [to, from] : [from, to || from];
  return {
    since: first ? new Date(`${first}T00:00:00`).toISOString() : undefined,
    until: last ? new Date(`${last}T23:59:59.999`).toISOString() : undefined,
  };
}

/** A text that can't be read as a number sets no limit. */
function boundOf(typed: string): number | undefined {
  const bound = typedNumber(typed) ?? Number.NaN;
  return Number.isNaN(bound) ? undefined : bound;
}

/** The filters in the form in which the ledger is searched. */
export const choiceOf = ({
  dateFrom,
  dateTo,
  minAmount,
  maxAmount,
  ...rest
}: TransactionFilterState): LedgerChoice => ({
  ...rest,
  ...momentsOf(dateFrom, dateTo),
  least: boundOf(minAmount),
  most: boundOf(maxAmount),
});
