/*
 * Offers approving, deleting and flagging for the selected items. Approving and flagging start at
 * once, while deleting first opens a dialog that lists what will go. All three share one mutation,
 * so its pending state disables every button until it settles. Only success closes the dialog and
 * tells the parent; after a failure the selection stays, ready for another try.
 */
import { Check, Flag, Trash2 } from "lucide-react";
import { useState } from "react";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { grouped } from "~/ui/format/counts";
import { scrollStop } from "~/ui/scroll-stop";
import { type ContentAction, canDelete, useContentAction } from "./content-actions";
import type { ContentItem, ContentKind } from "./content-items";

interface ContentBulkBarProps {
  /**
   * Has to be the kind of the items: it decides whether deleting is offered, while the table is
   * taken from the items themselves.
   */
  kind: ContentKind;
  /** The selected items, also those that search and filters hide. */
  items: ContentItem[];
  onDone: () => void;
}

export function ContentBulkBar({ kind, items, onDone }: ContentBulkBarProps) {
  const { isPending, mutate } = useContentAction();
  const [isAsking, ask] = useState(false);
  // Serves all three actions. After approving or flagging the dialog is already closed, so the
  // first call changes nothing.
  const finish = () => {
    ask(false);
    onDone();
  };
  // Returns a handler, so `run("approve")` in the markup starts nothing until the click.
  const run = (action: ContentAction) => () => mutate({ action, items }, { onSuccess: finish });
  return (
    <BulkBar count={items.length}>
      <Button size="sm" disabled={isPending} onClick={run("approve")}>
        <Check aria-hidden />
        Bulk Approve
      </Button>
      <Button
        variant="outline"
        size="sm"
        className="text-sell"
        disabled={isPending || !canDelete(kind)}
        title={canDelete(kind) ? undefined : "Profiles can't be deleted here"}
        onClick={() => ask(true)}
      >
        <Trash2 aria-hidden />
        Bulk Delete
      </Button>
      <Button variant="outline" size="sm" disabled={isPending} onClick={run("flag")}>
        <Flag aria-hidden />
        Bulk Flag
      </Button>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={ask}
        title="Bulk Delete"
        text={`${kind === "forum_posts" ? "All their messages go" : "Their comments go"}, too, for everybody. This action cannot be undone.`}
        confirm={`Delete ${grouped(items.length)}`}
        busy="Deleting..."
        isBusy={isPending}
        onConfirm={run("delete")}
      >
        <ul
          ref={scrollStop}
          className="flex max-h-60 flex-col gap-1 overflow-y-auto text-xs font-medium text-foreground"
        >
          {items.map(({ id, content }) => (
            <li key={id} className="truncate">
              {content}
            </li>
          ))}
        </ul>
      </ConfirmDialog>
    </BulkBar>
  );
}
