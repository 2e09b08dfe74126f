/*
 * Shows one flagged item and takes the decision about it in two steps: first a verdict, then a
 * confirmation with optional notes. It starts at the second step if a verdict was pressed on the
 * card, and as a plain view otherwise. Confirming goes through `reviewItem`; on success the
 * decision is logged and the dialog closed.
 */
import { TriangleAlert } from "lucide-react";
import { useState } from "react";
import type { Verdict } from "~/admin/decision-buttons";
import { QuotedText } from "~/admin/quoted-text";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { LabelledText } from "~/ui/form/labelled-text";
import { exactTime } from "~/ui/format/dates";
import { SubmitButton } from "~/ui/submit-button";
import { ItemAttachment } from "./item-attachment";
import { ItemBadges } from "./item-badges";
import { isWaiting, type ListedItem, logReview, reviewItem } from "./moderation-queue";

const verbs = { approved: "Approve", rejected: "Reject" };

/** What the database does after a rejection, by kind of content. */
const outcomes: Record<string, string> = {
  forum_topic: "Everybody still sees the topic. It can be locked or deleted under Forum.",
  profile: "Everybody still sees the profile. Its owner can be banned under Users.",
};
/**
 * Shown for a kind of content without an entry of its own in `outcomes`. These texts have to match
 * what the database does, because nothing here takes content down.
 */
const takenDown = "It is taken down, and its author is told.";

interface ReviewDialogProps {
  item: ListedItem;
  /** The decision of the button that was pressed; none for a mere look. */
  decision?: Verdict;
  onClose: () => void;
}

/** One flagged item in full, and the decision about it. */
export function ReviewDialog({ item, decision: pressed, onClose }: ReviewDialogProps) {
  // The prop only sets the first value; after that the buttons in the footer choose. This works
  // because the page removes the dialog on closing, so the next item starts with fresh state.
  const [decision, choose] = useState(pressed);
  // Lost when the dialog closes without a confirmation. Notes are optional, so an empty text is
  // sent as it is.
  const [notes, setNotes] = useState("");
  const review = useSingleMutation({
    mutationKey: ["moderation_queue", item.id],
    // The verdict comes in as an argument, the notes from the state. `item` still has the status
    // it was listed with, which `reviewItem` passes on.
    mutationFn: (status: Verdict) => reviewItem(item, status, notes),
    // Runs only after the write succeeded, so a failed decision leaves no log entry. `void` drops
    // the promise: nothing here waits for the log.
    onSuccess: (_, status) => void logReview(item, status),
    meta: { changes: ["moderation_queue"], done: `Content ${decision}`, failed: "Failed to review content" },
  });
  // The dialog is open for as long as it is mounted, so a change of that state can only be a wish
  // to close it, and `onClose` needs no look at the new value.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-xl">
        <DialogHeader>
          <DialogTitle>{decision ? verbs[decision] : "Review"} Content</DialogTitle>
          {decision === "rejected" ? (
            <DialogDescription>{outcomes[item.content_type] ?? takenDown}</DialogDescription>
          ) : (
            <DialogDescription className="sr-only">What was flagged, by whom it is and why</DialogDescription>
          )}
        </DialogHeader>
        <div className="flex flex-col gap-3 text-xs">
          <ItemBadges item={item} />
          <dl className="grid grid-cols-[auto_1fr] gap-x-2 gap-y-1 text-foreground *:odd:text-muted-foreground">
            <dt>Author:</dt>
            <dd className="wrap-anywhere">{item.author}</dd>
            <dt>Submitted:</dt>
            <dd>{exactTime(item.created_at)}</dd>
          </dl>
          {item.reason && (
            <p className="flex gap-2 rounded-md border border-warning/30 bg-warning/10 p-3 wrap-anywhere text-foreground">
              <TriangleAlert aria-hidden className="size-4 shrink-0 text-warning" />
              AI Reason: {item.reason}
            </p>
          )}
          <QuotedText title="Content:">
            <p className="text-sm">{item.content}</p>
          </QuotedText>
          <ItemAttachment item={item} />
          {decision && (
            <LabelledText
              label="Review Notes (optional)"
              rows={3}
              placeholder="Add notes about your decision..."
              value={notes}
              onChange={setNotes}
            />
          )}
        </div>
        <DialogFooter>
          <Button variant="outline" size="lg" onClick={onClose}>
            Cancel
          </Button>
          {decision ? (
            <SubmitButton
              type="button"
              variant={decision === "rejected" ? "destructive" : "default"}
              size="lg"
              isBusy={review.isPending}
              onClick={() => review.mutate(decision, { onSuccess: onClose })}
            >
              Confirm {verbs[decision]}
            </SubmitButton>
          ) : (
            isWaiting(item) && (
              <>
                <Button variant="outline" size="lg" className="text-sell" onClick={() => choose("rejected")}>
                  Reject
                </Button>
                <Button size="lg" onClick={() => choose("approved")}>
                  Approve
                </Button>
              </>
            )
          )}
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
