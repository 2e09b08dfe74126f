import { Calendar } from "~/ui/calendar";
import { DayButton } from "~/ui/day-button";
import { fullDay } from "~/ui/format/dates";

interface DayChoiceProps {
  day: Date | undefined;
  /** The button's text while no day is chosen, such as "From date". */
  otherwise: string;
  earliest?: Date;
  latest: Date;
  /** Gets no day when the chosen one was pressed again. */
  onChoose: (day: Date | undefined) => void;
}

/** One end of a range of days. */
export const DayChoice = ({ day, otherwise, earliest, latest, onChoose }: DayChoiceProps) => (
  <DayButton text={day ? fullDay(day) : otherwise}>
    <Calendar
      mode="single"
      autoFocus
      defaultMonth={day}
      selected={day}
      onSelect={onChoose}
      disabled={[{ after: latest }, ...(earliest ? [{ before: earliest }] : [])]}
    />
  </DayButton>
);
