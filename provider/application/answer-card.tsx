import { type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";

export interface AnswerCardProps {
  title: string;
  text?: string;
  className?: string;
}

interface AnswerCardFrameProps extends AnswerCardProps {
  isChosen: boolean;
  /** Draws the box or radio button, with the attributes that tie it to its texts. */
  children: (ties: { "aria-labelledby": string; "aria-describedby"?: string }) => ReactNode;
}

/** An answer with its texts. A press anywhere on it chooses it. */
export function AnswerCard({ title, text, isChosen, className, children }: AnswerCardFrameProps) {
  const id = useId();
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the caller puts it inside
    <label
      className={cn(
        "flex cursor-pointer items-start gap-3 rounded-lg border bg-card p-4 transition-colors hover:border-primary/50",
        isChosen && "border-primary",
        className,
      )}
    >
      {children({ "aria-labelledby": id, "aria-describedby": text && `${id}-text` })}
      <span className="min-w-0">
        <span id={id} className="block text-sm leading-4 font-medium">
          {title}
        </span>
        {text && (
          <span id={`${id}-text`} className="mt-1.5 block text-xs leading-relaxed text-muted-foreground">
            {text}
          </span>
        )}
      </span>
    </label>
  );
}
