import { Check, Flag, Trash2 } from "lucide-react";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { type ContentAction, canDelete, useContentAction } from "./content-actions";
import type { ContentItem, ContentKind } from "./content-items";

interface ContentBulkBarProps {
  kind: ContentKind;
  /** What is selected and still shown by search and filters. */
  items: ContentItem[];
  onDone: () => void;
}

export function ContentBulkBar({ kind, items, onDone }: ContentBulkBarProps) {
  const { isPending, mutate } = useContentAction();
  const run = (action: ContentAction) => () => mutate({ action, items }, { onSuccess: onDone });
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
        onClick={run("delete")}
      >
        <Trash2 aria-hidden />
        Bulk Delete
      </Button>
      <Button variant="outline" size="sm" disabled={isPending} onClick={run("flag")}>
        <Flag aria-hidden />
        Bulk Flag
      </Button>
    </BulkBar>
  );
}
