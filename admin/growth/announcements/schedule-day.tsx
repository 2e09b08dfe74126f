import { Calendar } from "~/ui/calendar";
import { rightNow } from "~/ui/clock";
import { DayButton } from "~/ui/day-button";
import { longDate } from "~/ui/format/dates";

interface ScheduleDayProps {
  day: Date | null;
  onChoose: (day: Date | null) => void;
}

/** Chooses the day at whose start something is published. Today can't be chosen, since its start has passed. */
export const ScheduleDay = ({ day, onChoose }: ScheduleDayProps) => (
  <DayButton text={day ? longDate(day) : "Pick a date"}>
    <Calendar
      mode="single"
      autoFocus
      defaultMonth={day ?? undefined}
      selected={day ?? undefined}
      onSelect={(chosen) => onChoose(chosen ?? null)}
      disabled={(other) => other < rightNow()}
    />
  </DayButton>
);
