import type { ReactNode } from "react";

/** A key or a pair of keys that does the same as the control it stands in. */
export function KeyHint({ children }: { children: ReactNode }) {
  return (
    <kbd className="shrink-0 rounded-sm border bg-muted px-1.5 py-0.5 font-sans text-10 font-medium text-muted-foreground">
      {children}
    </kbd>
  );
}
