/** One look for whatever is filled in or chosen on one line: `Input` and the trigger of `Select`. A fainter placeholder couldn't be read. */
export const fieldStyle =
  "h-9 w-full pointer-coarse:min-h-10 text-ellipsis rounded-sm border bg-field px-3 py-2 text-xs text-foreground outline-hidden transition-colors hover:border-border/80 focus:border-primary focus:ring-1 focus:ring-ring/30 disabled:cursor-not-allowed disabled:bg-muted disabled:opacity-50 placeholder:text-muted-foreground/90 data-placeholder:text-muted-foreground/90";

/** For the few fields of a short form: easy to hit, and with the 16 px below which phones zoom in on a field. */
export const roomyFieldStyle = "h-11 text-base sm:text-sm";

/** In forms: as easy to hit on phones, and as it is elsewhere. */
export const formFieldStyle = "max-sm:h-11 max-sm:text-base";

/** A text area among such fields looks like them. */
export const longFieldStyle = "rounded-sm bg-field text-base leading-relaxed shadow-none sm:text-xs";

/** What is wrong with a field, right under it. Its red border comes from `aria-invalid`, see tokens.css. */
export const wrongMessageStyle = "text-xs leading-snug font-medium text-destructive";
