/*
 * Draws the button row at the foot of a signal card, with words in the narrow layout and bare
 * icons in the wide one. Pin, star and copy each appear only when their callback is handed in, and
 * a press just calls it with the signal or its id. Nothing is remembered here: what looks pinned,
 * saved or copied comes from the props and the signal, so the caller must pass new values after a
 * press. The channel button needs no callback and closes both rows.
 */
import { Check, ChevronRight, MessageSquare, Pin, Star } from "lucide-react";
import type { ReactNode } from "react";
import { useLocale } from "use-intl/react";
import { withLocale } from "~/core/locale/routing";
import { Button, type ButtonProps } from "~/ui/button";
import { cn } from "~/ui/cn";
import type { SignalCardModel } from "./card-model";

export interface SignalCardActions {
  /**
   * Left out, it counts as not pinned. It changes the look and the label, never whether the pin is
   * there.
   */
  isPinned?: boolean;
  /** Shows the pin. */
  onTogglePin?: (id: string) => void;
  /** Shows the star. */
  onBookmark?: (id: string) => void;
  /** Shows the copy button, in the wide layout only. */
  onCopy?: (signal: SignalCardModel) => void;
  /**
   * Swaps the icon for a check mark and the hint for "Copied!". No timer runs here, so the caller
   * also has to set it back.
   */
  isCopied?: boolean;
}

type RowProps = SignalCardActions & { signal: SignalCardModel };
/**
 * Only disables the copy button. Whether that button is there at all still depends on onCopy.
 */
type WideRowProps = RowProps & { canCopy: boolean };

// The buttons lie above the card's link, which covers the room between them.
const row =
  "flex items-center gap-1 border-t border-border/50 px-2 py-1 *:relative *:z-1 pointer-coarse:gap-3 pointer-coarse:py-1.5";

/**
 * Takes neither onCopy nor isCopied. The visible words stay "Pin" and "Save" in both states, so
 * the aria-label carries the change for screen readers.
 */
export function NarrowCardActions({ signal, isPinned, onTogglePin, onBookmark }: RowProps) {
  const { id, isBookmarked } = signal;
  return (
    <div className={row}>
      {onTogglePin && (
        <Button
          variant="ghost"
          size="sm"
          aria-label={isPinned ? "Unpin signal" : "Pin signal"}
          className={cn(isPinned && "brand-tint")}
          onClick={() => onTogglePin(id)}
        >
          <Pin className={cn("size-3.5", isPinned && "fill-current")} aria-hidden />
          Pin
        </Button>
      )}
      {onBookmark && (
        <Button
          variant="ghost"
          size="sm"
          aria-label={isBookmarked ? "Saved" : "Save"}
          className={cn(isBookmarked && "bg-warning/10 text-warning")}
          onClick={() => onBookmark(id)}
        >
          <Star className={cn("size-3.5", isBookmarked && "fill-current")} aria-hidden />
          Save
        </Button>
      )}
      <ChannelButton providerId={signal.provider.id} />
    </div>
  );
}

export function WideCardActions({ signal, canCopy, isPinned, isCopied, ...actions }: WideRowProps) {
  const { id, isBookmarked } = signal;
  // Copying hands over the whole signal, while pinning and saving need only its id.
  const { onTogglePin, onBookmark, onCopy } = actions;
  return (
    <div className={row}>
      {onTogglePin && (
        <IconAction
          name={isPinned ? "Unpin signal" : "Pin signal"}
          hint={isPinned ? "Unpin" : "Pin"}
          className={cn(isPinned && "brand-tint")}
          onClick={() => onTogglePin(id)}
        >
          <Pin className={cn("size-3.5", isPinned && "fill-current")} aria-hidden />
        </IconAction>
      )}
      {onBookmark && (
        <IconAction
          name={isBookmarked ? "Remove saved signal" : "Save signal"}
          hint={isBookmarked ? "Saved" : "Save"}
          className={cn(isBookmarked && "bg-warning/10 text-warning")}
          onClick={() => onBookmark(id)}
        >
          <Star className={cn("size-3.5", isBookmarked && "fill-current")} aria-hidden />
        </IconAction>
      )}
      {onCopy && (
        <IconAction
          name="Copy signal"
          hint={isCopied ? "Copied!" : "Copy signal"}
          disabled={!canCopy}
          onClick={() => onCopy(signal)}
        >
          {isCopied ? (
            <Check className="size-3.5 text-buy" aria-hidden />
          ) : (
            <MessageSquare className="size-3.5" aria-hidden />
          )}
        </IconAction>
      )}
      <ChannelButton providerId={signal.provider.id} icon={<MessageSquare className="size-3.5" aria-hidden />} />
    </div>
  );
}

interface IconActionProps extends Pick<ButtonProps, "disabled" | "className" | "onClick" | "children"> {
  /**
   * The accessible name, needed because the only child is an icon hidden from screen readers.
   */
  name: string;
  /**
   * The visible hint, which may be shorter than the name or report a state, such as "Saved".
   */
  hint: string;
}

/**
 * The class name is taken out and merged; left among the spread props, it would replace the hint
 * and disabled styles.
 */
function IconAction({ name, hint, className, ...button }: IconActionProps) {
  return (
    <Button
      variant="ghost"
      size="icon-sm"
      aria-label={name}
      data-hint={hint}
      // A press on a disabled button must not go through to the card's link.
      className={cn("hint disabled:pointer-events-auto", className)}
      {...button}
    />
  );
}

function ChannelButton({ providerId, icon }: { providerId: string; icon?: ReactNode }) {
  const locale = useLocale();
  // Loads the page anew instead of going through the router, so state held in memory is lost.
  const open = () => window.location.assign(withLocale(`/provider/${providerId}?tab=discussion`, locale));
  return (
    <Button variant="ghost" size="sm" className="ml-auto" onClick={open}>
      {icon}
      Channel
      <ChevronRight className="size-3.5" aria-hidden />
    </Button>
  );
}
