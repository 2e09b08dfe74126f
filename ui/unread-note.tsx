import { CircleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "./button";
import { cn } from "./cn";

interface UnreadNoteProps {
  onRetry: () => unknown;
  className?: string;
  children: ReactNode;
}

/** Says that stored values couldn't be read, above fields that would otherwise seem to show them, or to be empty. */
export const UnreadNote = ({ onRetry, className, children }: UnreadNoteProps) => (
  <div
    role="alert"
    className={cn(
      "flex flex-wrap items-center gap-3 rounded-lg border border-destructive/40 px-4 py-3 text-xs text-foreground",
      className,
    )}
  >
    <CircleAlert aria-hidden className="size-4 shrink-0 text-destructive" />
    <p className="min-w-48 flex-1">{children}</p>
    <Button variant="outline" size="sm" onClick={() => onRetry()}>
      Try again
    </Button>
  </div>
);

/** The same inside a card, above its sections. */
export const UnreadSettings = (props: UnreadNoteProps) => (
  <UnreadNote {...props} className="rounded-none border-0 border-b border-border sm:px-5" />
);
