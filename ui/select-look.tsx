import { ChevronDown } from "lucide-react";
import { fieldStyle } from "./field-style";

/** The look of a closed select menu, also for one whose menu is not there yet. */
export const selectStyle = `${fieldStyle} flex items-center justify-between gap-2 text-left [&>span]:line-clamp-1`;

export const SelectArrow = () => <ChevronDown className="size-3.5 shrink-0 text-muted-foreground" aria-hidden />;
