import { CalendarDays } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "./button";
import { Popover, PopoverContent, PopoverTrigger } from "./popover";

interface DayButtonProps {
  /** The chosen day or days, or what to choose: "Jan 3, 2027", "From date". */
  text: string;
  /** The `Calendar`. */
  children: ReactNode;
}

/** A button that opens a calendar. It stays open: another press on the chosen day may take it back. */
export const DayButton = ({ text, children }: DayButtonProps) => (
  <Popover>
    <PopoverTrigger asChild>
      <Button variant="outline" size="lg" className="justify-start px-3 font-normal tabular-nums">
        <CalendarDays aria-hidden /> {text}
      </Button>
    </PopoverTrigger>
    <PopoverContent align="start" aria-label="Calendar" className="w-auto p-0">
      {children}
    </PopoverContent>
  </Popover>
);
