import { AreaChart } from "~/ui/charts/area-chart";
import { SignedBarChart } from "~/ui/charts/signed-bar-chart";
import { plainPercent } from "~/ui/format/percent";
import { Card } from "../card";
import { Section } from "./section";

const days = (values: number[]) =>
  values.map((value, at) => ({
    label: `Mar ${1 + Math.floor(at / 2)}`,
    value,
    heading: `March ${1 + Math.floor(at / 2)}`,
  }));

const sum = days([0, 1.2, 0.7, 2.8, 2.1, -0.9, -1.4, 0.6, 3.2, 5.9, 5.1, 7.4, 6.8, 9.3]);
const drawdown = days([0, -2.1, -3.4, 0, 0, -5.2, -9.8, -12.6, -7.1, -4.4, 0, -1.2, -21.3, -16.5]);

export const Charts = () => (
  <Section title="Charts">
    <div className="grid gap-3 md:grid-cols-2">
      <Card className="h-56 p-3">
        <AreaChart points={sum} name="Cumulative P&L" color="buy" />
      </Card>
      <Card className="h-56 p-3">
        <AreaChart
          points={drawdown}
          name="Drawdown"
          color="sell"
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
    </div>
  </Section>
);
