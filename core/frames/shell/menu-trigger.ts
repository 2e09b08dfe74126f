/** A button that lies over what it opens the menu of. */
export const menuTrigger = "absolute inset-0 transition-colors hover:bg-foreground/8 data-[state=open]:bg-foreground/8";
