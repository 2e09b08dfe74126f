/*
 * Draws one flagged item as a card for the queue, with its badges, author, reason, text and notes.
 * It decides nothing: the buttons, present only while the item is waiting, hand the item to
 * `onOpen`, with a verdict or without one, and the page opens the dialog.
 */
import { Eye, TriangleAlert } from "lucide-react";
import { DecisionButtons, type Verdict } from "~/admin/decision-buttons";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { ItemAttachment } from "./item-attachment";
import { ItemBadges } from "./item-badges";
import { isUrgent, isWaiting, type ListedItem } from "./moderation-queue";

/**
 * Follows `isUrgent`, so critical and high share a colour. Whatever is neither urgent nor medium
 * gets the last colour, an unknown severity included.
 */
function edgeColor(item: ListedItem): string {
  if (isUrgent(item)) return "border-l-sell";
  return item.severity === "medium" ? "border-l-primary" : "border-l-forex";
}

interface QueueItemCardProps {
  item: ListedItem;
  /** Called without a verdict when the item is only looked at. */
  onOpen: (item: ListedItem, verdict?: Verdict) => void;
}

/**
 * The text is cut after four lines here; the dialog is the place to read the rest.
 */
export const QueueItemCard = ({ item, onOpen }: QueueItemCardProps) => (
  <Card
    className={cn(
      "flex flex-col gap-3 border-l-3 p-3 text-xs sm:p-4 lg:flex-row lg:items-start lg:gap-6",
      edgeColor(item),
    )}
  >
    <div className="flex min-w-0 flex-1 flex-col gap-2">
      <ItemBadges item={item} hasStatus />
      <p className="wrap-anywhere text-muted-foreground">
        By: {item.author} • {dateText(item.created_at, "MMM d, yyyy HH:mm")}
      </p>
      {item.reason && (
        <p className="flex gap-1.5 wrap-anywhere text-warning">
          <TriangleAlert aria-hidden className="mt-px size-3.5 shrink-0" />
          {item.reason}
        </p>
      )}
      <p className="line-clamp-4 text-sm wrap-anywhere whitespace-pre-line text-foreground">{item.content}</p>
      <ItemAttachment item={item} />
      {item.admin_notes && (
        <p className="wrap-anywhere whitespace-pre-line text-muted-foreground">Admin notes: {item.admin_notes}</p>
      )}
    </div>
    {isWaiting(item) && (
      <DecisionButtons onDecide={(verdict) => onOpen(item, verdict)}>
        <Button variant="ghost" onClick={() => onOpen(item)}>
          <Eye aria-hidden />
          View
        </Button>
      </DecisionButtons>
    )}
  </Card>
);
