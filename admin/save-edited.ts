import { anyTable, type Changes } from "~/core/backend/any-table";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone } from "~/core/backend/rows";
import { asWords } from "~/ui/format/capitalized";
import { alreadyDeleted, decide, isStored, type TableWithId } from "./decide";

/** Tables whose rows say when they were last changed. */
export type EditedTable = {
  [Name in TableWithId]: Tables<Name> extends { updated_at: string } ? Name : never;
}[TableWithId];

type Columns = Record<string, unknown>;

/** The columns that both have changed, in words: "title, valid until". */
const contested = (edited: Columns, opened: Columns, latest: Columns): string =>
  Object.keys(edited)
    .filter((column) => !isStored(latest[column], opened[column]) && !isStored(edited[column], latest[column]))
    .map((column) => asWords(column.replace(/^is_/, "")))
    .join(", ");

/**
 * Saves what somebody has typed over a row that they had `opened`, and returns it. Only their changes are written, so
 * that of two who edit the same row both keep their work. Where both have changed the same column the later one is
 * asked first, and can say no without losing what they typed. `more` holds columns that are written along with any
 * change, such as its time.
 */
export async function saveEdited<Name extends EditedTable>(
  table: Name,
  opened: Tables<Name>,
  typed: Changes<Name>,
  more: Changes<Name> = {},
): Promise<Tables<Name>> {
  const { id } = opened;
  const edited = Object.fromEntries(
    Object.entries(typed).filter(([column, value]) => !isStored(value, (opened as Columns)[column])),
  );
  for (let shown = opened; ; ) {
    try {
      const seen = { id, updated_at: shown.updated_at } as { id: string } & Partial<Tables<Name>>;
      // This also tells somebody who has changed nothing when the row was deleted.
      return await decide(table, seen, { id, ...edited, ...more } as Changes<Name>);
    } catch (error) {
      const latest = await oneOrNone(anyTable(table).select().eq("id", id).maybeSingle());
      if (!latest) throw new Error(alreadyDeleted);
      if (latest.updated_at === shown.updated_at) throw error;
      const both = contested(edited, shown, latest);
      if (both && !window.confirm(`Somebody else has changed this meanwhile, too: ${both}. Replace it with yours?`)) {
        throw new Error("Not saved: somebody else has changed the same. What you typed is still here.");
      }
      shown = latest;
    }
  }
}
