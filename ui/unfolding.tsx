import { type ReactNode, useState } from "react";
import { cn } from "./cn";

/**
 * Content that unfolds below its button. Once shown it stays in the page, so that nothing that was typed into it is
 * lost.
 */
export function Unfolding({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  if (!wasOpen && !isOpen) return null;
  return (
    <div
      inert={!isOpen}
      className={cn(
        "grid transition-[grid-template-rows,opacity] duration-200 starting:grid-rows-[0fr] starting:opacity-0",
        isOpen ? "grid-rows-[1fr]" : "grid-rows-[0fr] opacity-0",
      )}
    >
      <div className="min-h-0 overflow-hidden">{children}</div>
    </div>
  );
}
