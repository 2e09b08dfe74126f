/*
 * Offers publishing, unpublishing, deleting and clearing for the selected posts. Status changes
 * and deletion are separate mutations, so a running one disables only its own buttons. Both call
 * onDone after success only; Clear calls it directly.
 */
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { counted } from "~/ui/format/counts";
import { useDeleteSelected, useSetSelectedStatus } from "./post-writes";

interface PostsBulkBarProps {
  /** The selected posts, also those on other pages. */
  ids: string[];
  onDone: () => void;
}

export function PostsBulkBar({ ids, onDone }: PostsBulkBarProps) {
  const change = useSetSelectedStatus();
  const deletion = useDeleteSelected();
  // Returns a click handler with the status already bound, so the click event never reaches
  // mutate.
  const setStatus = (status: "published" | "draft") => () => change.mutate({ ids, status }, { onSuccess: onDone });
  const askAndDelete = () => {
    // Cancelling the question leaves both the posts and the selection untouched.
    if (window.confirm(`Delete ${counted(ids.length, "post")}? This cannot be undone.`)) {
      deletion.mutate(ids, { onSuccess: onDone });
    }
  };
  return (
    <BulkBar count={ids.length}>
      <Button size="sm" disabled={change.isPending} onClick={setStatus("published")}>
        Publish
      </Button>
      <Button variant="outline" size="sm" disabled={change.isPending} onClick={setStatus("draft")}>
        Unpublish
      </Button>
      <Button variant="destructive" size="sm" disabled={deletion.isPending} onClick={askAndDelete}>
        Delete
      </Button>
      <Button variant="ghost" size="sm" onClick={onDone}>
        Clear
      </Button>
    </BulkBar>
  );
}
