import { clockTime, dateText } from "~/ui/format/dates";

/** When somebody paid, in one line or two. */
export const LogTime = ({ time }: { time: string }) => (
  <time dateTime={time} className="tabular-nums">
    <span className="whitespace-nowrap">{dateText(time, "yyyy-MM-dd")}</span> {clockTime(time)}
  </time>
);
