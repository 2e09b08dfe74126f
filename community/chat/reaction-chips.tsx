import { cn } from "~/ui/cn";
import type { ReactionSummary } from "./reactions";

interface ReactionChipsProps {
  /** In the order shown. */
  reactions: ReactionSummary[];
  /** A press on a chip adds the user's own reaction of that kind, or takes it back. */
  onReact: (emoji: string) => void;
  className?: string;
}

/** Lies over the lower edge of a bubble without covering its last line. Many reactions go on in further lines. */
export const ReactionChips = ({ reactions, onReact, className }: ReactionChipsProps) => (
  <div className={cn("relative -mt-1.5 flex max-w-full flex-wrap gap-1 px-2", className)}>
    {reactions.map(({ emoji, count, byMe }) => (
      <button
        key={emoji}
        type="button"
        aria-pressed={byMe}
        aria-label={`${emoji} ${count}`}
        onClick={() => onReact(emoji)}
        className={cn(
          "reach flex h-6 max-w-full min-w-8 items-center justify-center gap-1 rounded-full border bg-card px-1.5 text-xs outline-hidden focus-visible:ring-2 focus-visible:ring-ring",
          byMe && "border-primary bg-secondary",
        )}
      >
        <span className="truncate">{emoji}</span>
        {count > 1 && <span className="text-10 font-semibold tabular-nums">{count}</span>}
      </button>
    ))}
  </div>
);
