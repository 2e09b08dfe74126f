/*
 * Lists the drafts that weren't sent, each with a button to discard it. It keeps no state: a press
 * hands the draft to the parent, and the row goes when the parent passes a shorter list. An empty
 * list gives `false`, for which React draws nothing.
 */
import { CircleAlert, X } from "lucide-react";
import { Button } from "~/ui/button";
import type { ChatDraft } from "./chat-message";

interface UnsentMessagesProps {
  /**
   * Their ids are the React keys, so they must be unique. A draft without text is shown as
   * "Photo".
   */
  messages: ChatDraft[];
  onDiscard: (message: ChatDraft) => void;
}

/** Above the field: what failed while something else was being written, and goes out with it. */
export const UnsentMessages = ({ messages, onDiscard }: UnsentMessagesProps) =>
  messages.length > 0 && (
    <ul aria-label="Not sent yet" className="max-h-32 overflow-y-auto">
      {messages.map((message) => (
        <li key={message.id} className="flex items-center gap-2 text-xs text-muted-foreground">
          <CircleAlert className="size-3.5 shrink-0 text-sell" aria-hidden />
          <span className="shrink-0">Not sent:</span>
          <span className="min-w-0 flex-1 truncate text-foreground">{message.content || "Photo"}</span>
          <Button
            type="button"
            variant="ghost"
            size="icon-sm"
            aria-label={`Discard ${message.content || "photo"}`}
            onClick={() => onDiscard(message)}
          >
            <X aria-hidden />
          </Button>
        </li>
      ))}
    </ul>
  );
