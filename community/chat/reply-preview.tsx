/*
 * Draws a quoted message in two surroundings from the same two lines, author and text. In a bubble
 * the whole quote is a button that calls `onJump`. Above the composer it is a plain row, with a
 * cancel button if there is something to call.
 */
import { Reply, X } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { quotedText } from "./chat-message";

interface ReplyPreviewProps {
  variant: "composer" | "bubble";
  authorName: string;
  contentSnippet: string;
  /**
   * When true, `contentSnippet` is ignored and a fixed text in italics takes its place.
   */
  isDeleted?: boolean;
  /** Whether it is in a bubble of the user's own. */
  isMine?: boolean;
  /**
   * Used above the composer only. Without it no cancel button is drawn.
   */
  onDismiss?: () => void;
  onJump?: () => void;
}

/** The message that is being answered: above the composer, or in the bubble of the answer. */
export function ReplyPreview({ variant, authorName, contentSnippet, isDeleted, isMine, ...on }: ReplyPreviewProps) {
  const lines = (
    <>
      <span className="block truncate text-xs font-semibold">{authorName}</span>
      <span className={cn("block truncate text-xs opacity-80", isDeleted && "italic")}>
        {isDeleted ? "Message deleted" : quotedText(contentSnippet)}
      </span>
    </>
  );
  // The handlers were gathered into `on` by the rest pattern, and each variant uses just one of
  // them.
  if (variant === "bubble") {
    return (
      <button
        type="button"
        onClick={on.onJump}
        className={cn(
          "mb-1.5 block w-full rounded-sm border-l-2 px-2 py-1 text-left outline-hidden focus-visible:ring-2 focus-visible:ring-ring",
          isMine ? "border-primary bg-primary/15" : "border-primary bg-secondary",
        )}
      >
        {lines}
      </button>
    );
  }
  return (
    <div className="flex items-center gap-2 border-l-2 border-primary pl-2 text-foreground">
      <Reply className="size-4 shrink-0 text-primary" aria-hidden />
      <div className="min-w-0 flex-1">{lines}</div>
      {on.onDismiss && (
        <Button type="button" variant="ghost" size="icon-sm" aria-label="Cancel reply" onClick={on.onDismiss}>
          <X aria-hidden />
        </Button>
      )}
    </div>
  );
}
