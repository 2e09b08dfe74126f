import { z } from "zod";
import type { Row } from "../database";
import { shortText } from "./frames";

const filterForm = /^(\w+)=eq\.(.*)$/s;

/** A page's wish to hear of changes, as it came with the join. The client compares the answer with what it sent. */
export const wish = z.object({
  event: shortText,
  schema: shortText,
  table: shortText,
  filter: shortText.regex(filterForm, "A filter must be column=eq.value").optional(),
});

export type Wish = z.infer<typeof wish>;

export interface Binding {
  id: number;
  wish: Wish;
  where: { column: string; value: string } | null;
}

let lastId = 0;

export function bind(wish: Wish): Binding {
  const filter = filterForm.exec(wish.filter ?? "");
  lastId += 1;
  return { id: lastId, wish, where: filter && { column: filter[1] ?? "", value: filter[2] ?? "" } };
}

export const wantsKind = ({ wish }: Binding, table: string, kind: string): boolean =>
  wish.table === table && (wish.event === "*" || wish.event.toUpperCase() === kind);

/** Lists and objects are compared with nothing: people write what is in them, and not all of it can become a text. */
export function wantsRow({ where }: Binding, row: Row): boolean {
  if (!where) return true;
  const value = row[where.column];
  return ["string", "number", "boolean"].includes(typeof value) && String(value) === where.value;
}
