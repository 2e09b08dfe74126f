/*
 * Shows the commentary as plain text or, once opened, as an editor with a counter. It keeps no
 * text itself: the parent owns both the stored and the typed text, and each key press goes up
 * through onType and comes back as typed.
 */
import { Pencil } from "lucide-react";
import { useEffect, useRef } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { longFieldStyle } from "~/ui/field-style";
import { Textarea } from "~/ui/textarea";

/**
 * The field stops typing at this length, and the counter shows it. A longer text that is already
 * stored isn't cut when it is loaded into the field.
 */
const longest = 2000;

interface WeeklyReportCommentaryProps {
  stored: string;
  /** The text in the editor; null while it is closed. */
  typed: string | null;
  /**
   * A string opens the editor or updates it, and null closes it. Opening passes the stored text,
   * so editing starts from there, and cancelling drops what was typed.
   */
  onType: (text: string | null) => void;
  /**
   * Doesn't close the editor. The parent does so by setting typed to null after the save has
   * succeeded, so a failed save leaves the text in place.
   */
  onSave: (text: string) => void;
  isSaving: boolean;
  isSent: boolean;
}

/** The provider's own words for the report. */
export function WeeklyReportCommentary(props: WeeklyReportCommentaryProps) {
  const { stored, typed, onType, onSave, isSaving, isSent } = props;
  // Compared with null, since an emptied field is an empty string and has to stay open.
  const isOpen = typed !== null;
  const part = useRef<HTMLDivElement>(null);
  // Keeps the first render from pulling the focus to this card. It turns true at the first opening
  // and stays so, which lets later closings move the focus as well.
  const wasOpened = useRef(false);

  // The element with the focus disappears when the editor opens or closes, so another one takes the focus.
  useEffect(() => {
    // Set before the check below, so the first opening already moves the focus. The search then
    // finds the textarea when open and the edit button when closed, or nothing once the report is
    // sent.
    if (isOpen) wasOpened.current = true;
    if (wasOpened.current) part.current?.querySelector<HTMLElement>("textarea, button")?.focus();
  }, [isOpen]);

  return (
    <div ref={part} className="flex flex-col gap-2">
      <div className="flex h-7 items-center justify-between gap-3">
        <h3 className="text-xs font-medium text-foreground">Market Commentary (optional)</h3>
        {!isOpen && !isSent && (
          <Button variant="ghost" size="sm" onClick={() => onType(stored)}>
            <Pencil aria-hidden />
            {stored ? "Edit" : "Add"}
          </Button>
        )}
      </div>
      {isOpen ? (
        <>
          <Textarea
            aria-label="Market commentary"
            rows={5}
            maxLength={longest}
            placeholder="Add your weekly market commentary, insights, or notes to your subscribers..."
            value={typed}
            onChange={({ target }) => onType(target.value)}
            className={longFieldStyle}
          />
          <div className="flex items-center justify-end gap-2">
            <span className="mr-auto text-xs text-muted-foreground">
              {typed.length}/{longest}
            </span>
            <Button variant="ghost" disabled={isSaving} onClick={() => onType(null)}>
              Cancel
            </Button>
            <Button variant="outline" disabled={isSaving} onClick={() => onSave(typed)}>
              Save
            </Button>
          </div>
        </>
      ) : (
        <p
          className={cn(
            "rounded-sm bg-secondary/50 px-3 py-2 text-xs leading-relaxed wrap-anywhere whitespace-pre-wrap",
            stored ? "text-foreground" : "text-muted-foreground",
          )}
        >
          {stored || "No commentary added. Your subscribers will receive the performance stats only."}
        </p>
      )}
    </div>
  );
}
