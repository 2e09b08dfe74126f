/** The frame of what opens over the page's lower right corner. */
export const chatCorner =
  "surface-motion fixed right-4 bottom-[calc(var(--mobile-nav-height)+0.5rem)] z-50 w-[calc(100vw-2rem)] overflow-hidden rounded-lg border bg-background text-foreground shadow-2xl shadow-black/40 outline-hidden md:right-6 md:bottom-6";
