/*
 * A plain outlined button whose spread props let a dialog trigger attach its click handler.
 */
import { CalendarPlus } from "lucide-react";
import type { ComponentProps } from "react";
import { Button } from "~/ui/button";

export const ScheduleButton = (props: ComponentProps<"button">) => (
  <Button variant="outline" {...props}>
    <CalendarPlus aria-hidden />
    Schedule Stream
  </Button>
);
