import { readersZone } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import type { Database, Table } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

type Procedure = Database["public"]["Functions"]["sum_money"];

/** How many rows there are with the same status, kind and time, and what they add up to. */
export type MoneySum = Procedure["Returns"][number];

interface MoneyChoice {
  since?: Date;
  until?: Date;
  /** Adds up by day or month, in the reader's time zone. */
  by?: "day" | "month";
  statuses?: string[];
  /** Applies only to payments in the ledger, like `named`. */
  method?: string;
  /** A pattern for references and payers' names. */
  named?: string;
}

/** Lets the backend count and add up the rows of some tables. The query that calls this names them in `shows`. */
export const sumMoney = (tables: Table[], { since, until, by, statuses, method, named }: MoneyChoice = {}) =>
  rowsOf(
    getBackendClient().rpc("sum_money", {
      _tables: tables,
      _since: since?.toISOString(),
      _until: until?.toISOString(),
      _by: by,
      ...readersZone(),
      _statuses: statuses,
      _method: method,
      _named: named,
    }),
  );

export const entriesOf = (sums: MoneySum[]): number => totalOf(sums, ({ entries }) => entries);

export const ofTable = (sums: MoneySum[], table: Table): MoneySum[] =>
  sums.filter(({ of_table }) => of_table === table);
