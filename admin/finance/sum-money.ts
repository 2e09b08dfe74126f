import { readersZone } from "~/admin/day-bounds";
import { totalOf } from "~/admin/total-of";
import { getBackendClient } from "~/core/backend/client";
import type { Database, Table } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

type Procedure = Database["public"]["Functions"]["sum_money"];

/** So many rows with the same status, kind and time, and what they add up to. */
export type MoneySum = Procedure["Returns"][number];

interface MoneyChoice {
  since?: Date;
  until?: Date;
  /** Days and months are those of the reader. */
  by?: "day" | "month";
  statuses?: string[];
  /** Of payments in the ledger, as is the next one. */
  method?: string;
  /** A pattern for references and payers. */
  named?: string;
}

/** Has the backend count and add up the rows of some tables. The query around it `shows` them. */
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
