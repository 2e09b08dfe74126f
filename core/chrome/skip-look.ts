/** "Skip to content", which shows itself to those who come by keyboard. */
export const skipLook =
  "fixed top-[calc(0.5rem+var(--top-inset))] left-2 z-50 -translate-y-24 rounded-sm bg-primary px-3 py-2 text-xs font-medium text-primary-foreground focus:translate-y-0";
