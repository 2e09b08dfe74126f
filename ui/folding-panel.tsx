import { ChevronDown } from "lucide-react";
import { type ReactNode, useId, useState } from "react";
import { Card } from "./card";
import { cn } from "./cn";

interface FoldingPanelProps {
  /** Stays, and folds the rest away when it is pressed. */
  head: ReactNode;
  isOpenAtFirst?: boolean;
  children: ReactNode;
}

export function FoldingPanel({ head, isOpenAtFirst = false, children }: FoldingPanelProps) {
  const id = useId();
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return (
    <Card>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setOpen(!isOpen)}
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
