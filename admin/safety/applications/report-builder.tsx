import { type ReactNode, useId, useState } from "react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ChoiceSelect } from "~/ui/choice-select";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";

const types = { series: "Time Series Analysis", comparison: "Comparison", distribution: "Distribution" };
const metrics = { time: "Average Time in Stage", rate: "Approval Rate", volume: "Application Volume" };

/** Nothing makes such reports yet: the choices stand there, the button waits. */
export function ReportBuilder() {
  const [type, setType] = useState("series");
  const [metric, setMetric] = useState("time");
  return (
    <Card className="p-4 sm:p-5">
      <h2 className="text-sm font-semibold text-foreground">Custom Report Builder</h2>
      <div className="mt-4 grid items-end gap-4 sm:grid-cols-2 lg:grid-cols-[1fr_1fr_1fr_auto]">
        <Field label="Report Type">
          {(id) => <ChoiceSelect id={id} choices={types} value={type} onChange={setType} />}
        </Field>
        <Field label="Metrics">
          {(id) => <ChoiceSelect id={id} choices={metrics} value={metric} onChange={setMetric} />}
        </Field>
        <Field label="Date Range">{(id) => <Input id={id} type="date" className={formFieldStyle} />}</Field>
        <Button size="lg" className="max-sm:h-11" disabled>
          Generate Report
        </Button>
      </div>
    </Card>
  );
}

function Field({ label, children }: { label: string; children: (id: string) => ReactNode }) {
  const id = useId();
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      {children(id)}
    </div>
  );
}
