/*
 * Draws a card whose head is a button that shows or hides its body. `FoldingCard` keeps no open
 * state and reports presses to its caller, so a list can decide which card is open; `FoldingPanel`
 * wraps it with a state of its own. A closed body isn't rendered at all, so state kept inside the
 * children is lost on folding.
 */
import { ChevronDown } from "lucide-react";
import { type ReactNode, useId, useState } from "react";
import { Card } from "./card";
import { cn } from "./cn";

interface FoldingCardProps {
  /** Always visible. Pressing it shows or hides the rest. */
  head: ReactNode;
  isOpen: boolean;
  onToggle: () => void;
  className?: string | undefined;
  children: ReactNode;
}

/** A card that folds, for lists in which one card is open at a time. */
export function FoldingCard({ head, isOpen, onToggle, className, children }: FoldingCardProps) {
  // The button refers to this id only while the body is drawn, since no element has it otherwise.
  const id = useId();
  return (
    <Card className={className}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={onToggle}
        className="flex min-h-10 w-full items-center gap-3 rounded-lg px-3 py-2.5 text-left outline-hidden transition-colors hover:bg-muted/40 focus-visible:ring-2 focus-visible:ring-ring"
      >
        {head}
        <ChevronDown
          aria-hidden
          className={cn("ml-auto size-4 shrink-0 text-muted-foreground transition-transform", isOpen && "rotate-180")}
        />
      </button>
      {isOpen && (
        <div id={id} className="border-t p-3">
          {children}
        </div>
      )}
    </Card>
  );
}

interface FoldingPanelProps {
  head: ReactNode;
  /**
   * Read once, at mounting; a later change doesn't fold or unfold the panel.
   */
  isOpenAtFirst?: boolean;
  children: ReactNode;
}

export function FoldingPanel({ isOpenAtFirst = false, ...card }: FoldingPanelProps) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return <FoldingCard {...card} isOpen={isOpen} onToggle={() => setOpen(!isOpen)} />;
}
