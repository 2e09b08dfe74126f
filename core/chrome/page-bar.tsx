import type { ReactNode } from "react";

/** A page's own bar, which stays below the frame's header while the page scrolls. */
export const PageBar = ({ children }: { children: ReactNode }) => (
  <header
    data-page-bar
    className="sticky top-[calc(3rem+1px+var(--top-inset))] z-20 flex min-h-12 items-center gap-2 border-b bg-background px-3 py-1.5 sm:px-4 lg:px-6"
  >
    {children}
  </header>
);
