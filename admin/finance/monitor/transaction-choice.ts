import { typedNumber } from "~/ui/form/typed-number";
import type { PaymentTransaction } from "../payment-transactions";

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

/** The two moments that enclose the chosen days, in whichever order they were chosen. One day alone is from its start to its end. */
function momentsOf(from: string, to: string): [start: number, end: number] {
  const [first, last] = to && to < from ? [to, from] : [from, to || from];
  return [
    first ? new Date(`${first}T00:00:00`).getTime() : Number.NEGATIVE_INFINITY,
    last ? new Date(`${last}T23:59:59.999`).getTime() : Number.POSITIVE_INFINITY,
  ];
}

type Row = Pick<PaymentTransaction, "created_at" | "amount">;

function onDays<Some extends Row>(rows: Some[], from: string, to: string): Some[] {
  if (!(from || to)) return rows;
  const [start, end] = momentsOf(from, to);
  return rows.filter(({ created_at }) => {
    const time = new Date(created_at).getTime();
    return time >= start && time <= end;
  });
}

/** By day and amount; the backend chooses by the other fields. What can't be read as a number is no bound. */
export function chosenTransactions<Some extends Row>(rows: Some[], filters: TransactionFilterState): Some[] {
  const [least, most] = [typedNumber(filters.minAmount), typedNumber(filters.maxAmount)];
  return onDays(rows, filters.dateFrom, filters.dateTo).filter(
    ({ amount }) => !(least !== null && amount < least) && !(most !== null && amount > most),
  );
}
