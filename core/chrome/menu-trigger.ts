/** A button that lies over a picture instead of around it: initials and names are no part of what it is called. */
export const menuTrigger = "absolute inset-0 transition-colors hover:bg-foreground/8 data-[state=open]:bg-foreground/8";
