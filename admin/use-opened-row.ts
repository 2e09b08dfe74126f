import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { anyTable } from "~/core/backend/any-table";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone } from "~/core/backend/rows";
import type { EditedTable } from "./save-edited";

interface EditForm<Values> {
  reset: (values: Values) => void;
  formState: { isDirty: boolean };
}

/**
 * The row that a form is about, for `saveEdited`. The list it was opened from can be hours old, so the row is read once
 * more, and until somebody types the form follows what others store. A form that opens with a draft counts as typed in.
 */
export function useOpenedRow<Name extends EditedTable, Row extends Tables<Name> | undefined, Values>(
  table: Name,
  row: Row,
  { reset, formState: { isDirty } }: EditForm<Values>,
  valuesOf: (row: Tables<Name>) => Values,
  hasDraft = false,
): Row {
  const [opened, setOpened] = useState(row);
  const { data: latest } = useQuery({
    queryKey: [table, "opened", row?.id],
    meta: { shows: [table] },
    queryFn: () =>
      oneOrNone(
        anyTable(table)
          .select()
          .eq("id", row?.id ?? "")
          .maybeSingle(),
      ),
    enabled: row !== undefined && !hasDraft,
    gcTime: 0,
  });
  useEffect(() => {
    if (!latest || isDirty || latest.updated_at === opened?.updated_at) return;
    reset(valuesOf(latest));
    setOpened(latest as Row);
  }, [latest, isDirty, opened, reset, valuesOf]);
  return opened;
}
