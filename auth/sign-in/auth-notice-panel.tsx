/*
 * Draws a notice from the words and callbacks it is given and keeps no state of its own. The way
 * back is part of every notice, while a second button for an action is optional.
 */
import { type LucideIcon, Mail } from "lucide-react";
import { Button } from "~/ui/button";
import { SubmitButton } from "../submit-button";

interface AuthNoticePanelProps {
  icon?: LucideIcon;
  title: string;
  body: string;
  /** The address or number that was written to. */
  highlight: string;
  /**
   * Leaving this out drops the whole line, as an empty string would.
   */
  footer?: string;
  backLabel: string;
  onBack: () => void;
  /**
   * Works only together with `onAction`. If either is missing, the button is left out.
   */
  actionLabel?: string;
  onAction?: () => void;
  /**
   * Reaches only the action button, so the way back can still be pressed during a resend.
   */
  isRunning?: boolean;
}

/** Says that a message is on its way, and where to. */
export function AuthNoticePanel({
  icon: Icon = Mail,
  title,
  body,
  highlight,
  footer,
  backLabel,
  onBack,
  actionLabel,
  onAction,
  isRunning = false,
}: AuthNoticePanelProps) {
  // The heading's `tabIndex={-1}` lets `AuthCard` focus it by script when a notice replaces a
  // form, without making it a stop for the Tab key.
  return (
    <div className="flex flex-col items-center gap-3 pt-2 text-center">
      <div className="flex size-14 items-center justify-center rounded-full border border-primary/30 brand-tint">
        <Icon aria-hidden className="size-6" />
      </div>
      <h2 tabIndex={-1} className="mt-1 text-lg font-semibold tracking-tight outline-hidden">
        {title}
      </h2>
      <p className="text-sm text-pretty text-muted-foreground">{body}</p>
      <p className="max-w-full text-sm font-semibold break-words text-primary">{highlight}</p>
      {footer && <p className="text-xs text-pretty text-muted-foreground">{footer}</p>}
      <div className="mt-3 flex w-full flex-col gap-2">
        {actionLabel && onAction && (
          <SubmitButton type="button" isRunning={isRunning} onClick={onAction}>
            {actionLabel}
          </SubmitButton>
        )}
        <Button variant="ghost" size="xl" className="h-11 w-full" onClick={onBack}>
          {backLabel}
        </Button>
      </div>
    </div>
  );
}
