/*
 * Draws one answer of a radio group as a whole card: icon tile and round mark on top, then title,
 * subtitle, free content and note. A click goes to the surrounding Radix group, which reports `id`
 * as its new value; the card keeps no selection of its own. Its look follows `selected`, so the
 * caller has to derive that from the same value it gives the group.
 */
import { Check, type LucideIcon } from "lucide-react";
import { RadioGroup } from "radix-ui";
import { type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";

interface ChoiceCardProps {
  /**
   * The value that the group reports for this card, so it has to differ between the cards of a
   * group. It isn't used as a DOM id.
   */
  id: string;
  icon: LucideIcon;
  /** Colours of the icon and its tile. */
  tint: string;
  title: string;
  subtitle: string;
  /** The technical name at the bottom. */
  note: string;
  /**
   * Drives only the border and the tick. What a screen reader announces as checked comes from the
   * group's value.
   */
  selected: boolean;
  /**
   * Ends up inside a button, so pass spans and other phrasing content, not blocks such as `div` or
   * `p`.
   */
  children: ReactNode;
}

/** One answer of a question with a single choice: a whole card is the radio button. */
export function ChoiceCard({ id, icon: Icon, tint, title, subtitle, note, selected, children }: ChoiceCardProps) {
  // Unique per rendered card, so that the two ids built from it can't clash between cards. The
  // title alone becomes the radio's name and the rest its description; without this split the
  // card's whole text would be read out as the name.
  const name = useId();
  return (
    <RadioGroup.Item
      value={id}
      aria-labelledby={name}
      aria-describedby={`${name}-details`}
      className={cn(
        "flex h-full flex-col rounded-lg border bg-card p-4 text-left outline-hidden transition-colors hover:border-primary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-offset-2 focus-visible:ring-offset-background",
        selected && "border-primary inset-ring inset-ring-ring",
      )}
    >
      <span className="mb-3 flex w-full items-start justify-between">
        <span className={cn("flex size-10 items-center justify-center rounded-lg", tint)}>
          <Icon aria-hidden className="size-5" />
        </span>
        <span
          className={cn(
            "flex size-5 items-center justify-center rounded-full border",
            selected && "border-transparent bg-primary text-primary-foreground",
          )}
        >
          {selected && <Check aria-hidden className="size-3" strokeWidth={3} />}
        </span>
      </span>
      <span id={name} className="text-base font-semibold text-foreground">
        {title}
      </span>
      <span id={`${name}-details`} className="flex w-full flex-1 flex-col">
        <span className="mt-0.5 text-xs text-muted-foreground">{subtitle}</span>
        <span className="my-4 flex flex-1 flex-col gap-2">{children}</span>
        <span className="border-t pt-3 font-mono text-xs text-muted-foreground">{note}</span>
      </span>
    </RadioGroup.Item>
  );
}
