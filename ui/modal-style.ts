/**
 * Styles that `Dialog` and `AlertDialog` share. The backdrop lies a step below every panel. When a dialog is opened
 * again while it closes, only the backdrop may be drawn anew, and would otherwise cover the panel.
 */
export const modalBackdrop = "backdrop-motion fixed inset-0 z-49 bg-black/85 backdrop-blur-xs";

export const modalPanel =
  "panel-motion fixed top-1/2 left-1/2 z-50 grid max-h-[calc(100dvh-2*var(--top-inset))] w-full max-sm:max-w-none -translate-x-1/2 -translate-y-1/2 grid-cols-1 gap-4 overflow-y-auto has-data-stays:scroll-pb-16 max-sm:has-data-stays:scroll-pb-28 border bg-background p-5 shadow-2xl shadow-black/50 outline-hidden sm:rounded-lg";

export const modalHeader = "flex flex-col gap-1.5 text-center sm:text-left";

export const modalFooter = "flex flex-col-reverse gap-2 max-sm:[&_:is(a,button)]:min-h-10 sm:flex-row sm:justify-end";

/** Its icon, if any, stands before the words. */
export const modalTitle =
  "text-sm font-bold text-foreground [&>svg]:mr-2 [&>svg]:inline [&>svg]:size-4 [&>svg]:align-[-0.2em]";

export const modalDescription = "text-xs leading-relaxed text-muted-foreground";
