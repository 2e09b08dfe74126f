import type { Row } from "../database";

/** A page's wish to hear of changes, as it came with the join. The client compares the answer with what it sent. */
export interface Wish {
  event: string;
  schema: string;
  table: string;
  filter?: string;
}

export interface Binding {
  id: number;
  wish: Wish;
  where: { column: string; value: string } | null;
}

let lastId = 0;

export function bind(wish: Wish): Binding {
  const filter = wish.filter ? /^(\w+)=eq\.(.*)$/s.exec(wish.filter) : null;
  if (wish.filter && !filter)
    throw new SyntaxError(`Cannot read the filter ${wish.filter}; it must be column=eq.value`);
  lastId += 1;
  return { id: lastId, wish, where: filter && { column: filter[1] ?? "", value: filter[2] ?? "" } };
}

export const wantsKind = ({ wish }: Binding, table: string, kind: string): boolean =>
  wish.table === table && (wish.event === "*" || wish.event.toUpperCase() === kind);

export const wantsRow = ({ where }: Binding, row: Row): boolean => !where || String(row[where.column]) === where.value;
