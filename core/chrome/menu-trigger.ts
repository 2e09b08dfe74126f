/**
 * For a button that lies over a picture instead of around it, so that initials and names don't become part of the
 * button's name.
 */
export const menuTrigger = "absolute inset-0 transition-colors hover:bg-foreground/8 data-[state=open]:bg-foreground/8";
