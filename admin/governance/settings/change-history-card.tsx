/*
 * Lists the recorded setting changes in a table and offers to put a former value back. The rows
 * come from the `settingChanges` query. A press on a row's button sends that row to
 * `revertSetting`, and on success the setting's key goes to the parent, which can then drop what
 * was typed for it.
 */
import { useQuery } from "@tanstack/react-query";
import { History, Undo2 } from "lucide-react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Button } from "~/ui/button";
import { type Column, DataTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { dateText } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { revertSetting, type SettingChange, settingChanges } from "./setting-changes";
import { SettingCard } from "./setting-parts";
import { settingLabel } from "./setting-values";

/** Cut to one line, since an address or a promotion is long. */
const Value = ({ children }: { children: string | null }) => (
  <span title={children ?? undefined} className="block max-w-48 truncate font-mono">
    {children}
  </span>
);

/**
 * These columns need nothing from the component, so they are made once. The "Actions" column is
 * added while rendering, because its cell uses the mutation.
 */
const columns: Column<SettingChange>[] = [
  { head: "Date", cell: ({ created_at }) => dateText(created_at, "yyyy-MM-dd HH:mm") },
  { head: "Admin", cell: ({ changedBy }) => changedBy },
  { head: "Setting", cell: ({ setting_key }) => settingLabel(setting_key) },
  { head: "Previous Value", cell: ({ previous_value }) => <Value>{previous_value || "-"}</Value> },
  { head: "New Value", cell: ({ new_value }) => <Value>{new_value}</Value> },
];

/** `onRevert` gets the key of a setting that has been given its former value again. */
export function ChangeHistoryCard({ onRevert }: { onRevert: (key: string) => void }) {
  const changes = useQuery(settingChanges);
  // One mutation serves the whole table, so while it runs each button in the column is dimmed, not
  // just the pressed one.
  const revert = useSingleMutation({
    mutationKey: ["settings-change-history", "revert"],
    mutationFn: revertSetting,
    // The key is read from the row that was passed to `mutate`, since `revertSetting` resolves to
    // nothing.
    onSuccess: (_, { setting_key }) => onRevert(setting_key),
    meta: {
      changes: ["platform_settings"],
      done: "Setting reverted successfully",
      failed: "Failed to revert setting",
      reason: "below",
    },
  });
  // Where the former value is null or empty, that value itself is returned and React draws nothing
  // for it. Such a change is listed without a button.
  const revertButton = (change: SettingChange) =>
    change.previous_value && (
      <Button
        variant="outline"
        size="sm"
        // A button that is really disabled would lose the focus. While a change is under way, further presses do
        // nothing.
        aria-disabled={revert.isPending}
        className="aria-disabled:opacity-50"
        onClick={() => revert.mutate(change)}
      >
        <Undo2 aria-hidden />
        Revert
      </Button>
    );
  // The id has to match the entry in `SectionList`, which looks the card up by it.
  return (
    <SettingCard id="change-history" title="Change History" text="View and revert recent settings changes">
      <div className="mt-4">
        <QueryView
          query={changes}
          loading={<Skeleton className="h-48" />}
          empty={<EmptyState icon={History} title="No changes recorded yet" />}
        >
          {(rows) => (
            <div className="-mx-4 -mb-4 overflow-hidden rounded-b-lg sm:-mx-5 sm:-mb-5">
              <DataTable
                name="Settings change audit log"
                rows={rows}
                columns={[...columns, { head: "Actions", cell: revertButton, isEnd: true }]}
              />
            </div>
          )}
        </QueryView>
      </div>
    </SettingCard>
  );
}
