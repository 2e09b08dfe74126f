/*
 * Renders one gallery section with nine chart cards, covering area, bar, signed bar, radar and
 * ring charts. The sample rows are built once when the module loads, from fixed lists or from
 * formulas on the index, so the charts get the same data on every render. Each chart receives its
 * rows, a list of series that pick fields out of them by `key`, and functions that turn values
 * into text; the ring chart takes plain slices and the signed bars take their values directly.
 */
import { AreaChart } from "~/ui/charts/area-chart";
import { BarChart } from "~/ui/charts/bar-chart";
import { RadarChart } from "~/ui/charts/radar-chart";
import { RingChart } from "~/ui/charts/ring-chart";
import { SignedBarChart } from "~/ui/charts/signed-bar-chart";
import { grouped } from "~/ui/format/counts";
import { dollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { Card } from "../card";
import { Section } from "./section";

/**
 * Two values in a row share a day: indexes 0 and 1 are both Mar 1, and the 14 values of a list end
 * at Mar 7. Labels therefore repeat and can't serve as unique keys.
 */
const days = (values: number[]) =>
  values.map((value, at) => ({
    label: `Mar ${1 + Math.floor(at / 2)}`,
    value,
    heading: `March ${1 + Math.floor(at / 2)}`,
  }));

/**
 * Crosses zero twice, so the signed bars and the area chart both have to deal with gains and
 * losses.
 */
const sum = days([0, 1.2, 0.7, 2.8, 2.1, -0.9, -1.4, 0.6, 3.2, 5.9, 5.1, 7.4, 6.8, 9.3]);
/**
 * No value is above zero, and 0 means no drawdown. The lowest, -21.3, lies beyond all three marks
 * of the chart at -5, -10 and -20.
 */
const drawdown = days([0, -2.1, -3.4, 0, 0, -5.2, -9.8, -12.6, -7.1, -4.4, 0, -1.2, -21.3, -16.5]);

/**
 * The remainders make the lines jump up and down without random numbers. Flagged stays within 12
 * to 22, rejected within 0 to 8 and approved within 3 to 10; the second day, with `at` 1, has 19,
 * 5 and 6.
 */
const reviews = Array.from({ length: 15 }, (_, at) => ({
  label: `Mar ${1 + at}`,
  flagged: 12 + ((at * 7) % 11),
  rejected: (at * 5) % 9,
  approved: 3 + ((at * 3) % 8),
}));

/**
 * Revenue climbs from 9400 to 20900 while new members only go from 34 to 64. On one scale the
 * members would hardly be seen, which is why their series has `isRight` and a `write` of its own
 * that shows a count and not dollars.
 */
const months = ["Oct", "Nov", "Dec", "Jan", "Feb", "Mar"].map((label, at) => ({
  label,
  revenue: 9400 + 2300 * at,
  refunds: 480 + 130 * ((at * 3) % 4),
  joined: 34 + 6 * at,
}));

/**
 * Holds a count and a rate side by side. The chart writes both with `String`, so the percent sign
 * stands in the series name and not at the value.
 */
const variants = [
  { label: "Large headline", conversions: 34, rate: 4.25 },
  { label: "Picture of a chart", conversions: 52, rate: 6.5 },
  { label: "Price first", conversions: 18, rate: 2.1 },
];

/**
 * Each row needs a number for both `spring` and `winter`, since the two series of the radar chart
 * read those keys.
 */
const scales = [
  { label: "Reach", spring: 80, winter: 35 },
  { label: "Clicks", spring: 42, winter: 61 },
  { label: "Sales", spring: 25, winter: 70 },
  { label: "Revenue", spring: 55, winter: 48 },
];

/**
 * Colours are given per row here, some by name and some as a hex code. `as const` keeps the names
 * as literal types; without it they would widen to `string`, which a narrower colour type refuses.
 */
const severities = [
  { label: "Critical", value: 4, color: "sell" },
  { label: "High", value: 11, color: "#f97316" },
  { label: "Medium", value: 23, color: "primary" },
  { label: "Low", value: 9, color: "#3b82f6" },
] as const;

/**
 * Two decimals and a minus but no plus: 9.3 becomes "9.30%" and -21.3 becomes "-21.30%".
 */
const percent = (value: number) => plainPercent(value, 2);
/**
 * Leaves the number as it is, so a tick at -5 reads "-5%" and not "-5.00%".
 */
const axisPercent = (value: number) => `${value}%`;
/**
 * Ticks are shortened without rounding: 20000 becomes "$20k" and 2500 "$2.5k".
 */
const thousands = (value: number) => `$${value / 1000}k`;

/**
 * A series `key` has to match a field of the rows passed as `points`, so renaming a field in the
 * sample data means changing it here too. The refunded slice of the ring is 0 and shows how an
 * empty share is handled.
 */
export const Charts = () => (
  <Section title="Charts">
    <div className="grid gap-3 md:grid-cols-2">
      <Card className="h-56 p-3">
        <AreaChart
          name="Cumulative P&L"
          points={sum}
          series={[{ key: "value", name: "P&L", color: "buy" }]}
          write={percent}
          writeTick={axisPercent}
        />
      </Card>
      <Card className="h-56 p-3">
        <AreaChart
          name="Drawdown"
          points={drawdown}
          series={[{ key: "value", name: "Drawdown", color: "sell" }]}
          write={percent}
          writeTick={axisPercent}
          marks={[
            { value: -5, name: "Warning", color: "warning" },
            { value: -10, name: "Caution", color: "warning" },
            { value: -20, name: "Critical", color: "sell" },
          ]}
        />
      </Card>
      <Card className="h-56 p-3">
        <SignedBarChart name="Return" bars={sum} counted="days" unit="%" write={(value) => plainPercent(value, 1)} />
      </Card>
      <Card className="h-56 p-3">
        <AreaChart
          name="Reviews"
          points={reviews}
          series={[
            { key: "flagged", name: "Flagged", color: "primary" },
            { key: "rejected", name: "Rejected", color: "sell" },
            { key: "approved", name: "Approved", color: "buy" },
          ]}
          write={grouped}
        />
      </Card>
      <Card className="h-56 p-3">
        <BarChart
          name="Revenue and new members"
          points={months}
          series={[
            { key: "revenue", name: "Revenue", color: "primary" },
            { key: "refunds", name: "Refunds", color: "sell" },
            { key: "joined", name: "New members", color: "chart-3", isRight: true, write: grouped },
          ]}
          write={dollars}
          writeTick={thousands}
        />
      </Card>
      <Card className="h-56 p-3">
        <BarChart
          name="Variants"
          isSideways
          points={variants}
          series={[
            { key: "conversions", name: "Conversions", color: "buy" },
            { key: "rate", name: "CTR %", color: "primary" },
          ]}
          write={String}
        />
      </Card>
      <Card className="h-56 p-3">
        <BarChart
          name="Severity"
          isSideways
          points={severities}
          series={[{ key: "value", name: "Items", color: "muted" }]}
          write={grouped}
        />
      </Card>
      <Card className="h-56 p-3">
        <RadarChart
          name="Offers"
          points={scales}
          series={[
            { key: "spring", name: "Spring", color: "primary" },
            { key: "winter", name: "Winter", color: "buy" },
          ]}
          write={String}
        />
      </Card>
      <Card className="h-56 p-3">
        <RingChart
          name="Payments by status"
          slices={[
            { label: "Successful", value: 1240, color: "buy" },
            { label: "Failed", value: 130, color: "sell" },
            { label: "Pending", value: 84, color: "warning" },
            { label: "Refunded", value: 0, color: "chart-3" },
          ]}
        />
      </Card>
    </div>
  </Section>
);
