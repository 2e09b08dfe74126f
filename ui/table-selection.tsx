import { Checkbox } from "./checkbox";

export interface Selection<Row> {
  ids: ReadonlySet<string>;
  onChange: (ids: ReadonlySet<string>) => void;
  canSelect?: (row: Row) => boolean;
  /** The head's box adds to what is selected elsewhere, or takes away from it, instead of replacing it. */
  keepsOthers?: boolean;
  /** The name of the head's box for screen readers. */
  all?: string;
}

function changed(ids: ReadonlySet<string>, rows: { id: string }[], isOn: boolean): ReadonlySet<string> {
  const next = new Set(ids);
  for (const { id } of rows) {
    if (isOn) next.add(id);
    else next.delete(id);
  }
  return next;
}

interface BoxForAllProps<Row> {
  id: string;
  rows: Row[];
  selection: Selection<Row>;
}

/** The box in the table's head, which selects all rows. */
export function BoxForAll<Row extends { id: string }>({ id, rows, selection }: BoxForAllProps<Row>) {
  const { ids, onChange, canSelect = () => true, keepsOthers, all = "Select all" } = selection;
  const selectable = rows.filter(canSelect);
  return (
    <>
      <Checkbox
        id={id}
        aria-label={all}
        checked={selectable.length > 0 && selectable.every((row) => ids.has(row.id))}
        disabled={selectable.length === 0}
        onCheckedChange={(isOn) => onChange(changed(keepsOthers ? ids : new Set(), selectable, isOn))}
      />
      <label htmlFor={id} className="sm:hidden">
        Select all
      </label>
    </>
  );
}

interface BoxForRowProps<Row> {
  id: string;
  row: Row;
  selection: Selection<Row>;
}

/** A row's box. It is named by the row's first cell, whose id is `${id}name`. */
export const BoxForRow = <Row extends { id: string }>({ id, row, selection }: BoxForRowProps<Row>) => (
  <Checkbox
    id={id}
    aria-label="Select"
    aria-labelledby={`${id} ${id}name`}
    checked={selection.ids.has(row.id)}
    disabled={selection.canSelect?.(row) === false}
    onCheckedChange={(isOn) => selection.onChange(changed(selection.ids, [row], isOn))}
  />
);
