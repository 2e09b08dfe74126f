/*
 * Lays out a form for a custom report: a type, a metric and a date. The two choices are kept in
 * local state and go nowhere else, and nothing is read or stored.
 */
import { useState } from "react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ChoiceSelect } from "~/ui/choice-select";
import { formFieldStyle } from "~/ui/field-style";
import { LabelledControl } from "~/ui/form/labelled-control";
import { Input } from "~/ui/input";

/**
 * The keys are the values that the select hands back, and the texts are what people read.
 */
const types = { series: "Time Series Analysis", comparison: "Comparison", distribution: "Distribution" };
/**
 * Works like the types above: a key is held in the state, and its text is shown.
 */
const metrics = { time: "Average Time in Stage", rate: "Approval Rate", volume: "Application Volume" };

/** Shows which reports there will be. Its button is disabled, since nothing makes them yet. */
export function ReportBuilder() {
  // The first value has to be a key of types, as "time" below has to be one of metrics. The date
  // has no state here, so the input keeps it to itself.
  const [type, setType] = useState("series");
  const [metric, setMetric] = useState("time");
  return (
    <Card className="p-4 sm:p-5">
      <h2 className="text-sm font-semibold text-foreground">Custom Report Builder</h2>
      <div className="mt-4 grid items-end gap-4 sm:grid-cols-2 lg:grid-cols-[1fr_1fr_1fr_auto]">
        <LabelledControl label="Report Type">
          {(ties) => <ChoiceSelect {...ties} choices={types} value={type} onChange={setType} />}
        </LabelledControl>
        <LabelledControl label="Metrics">
          {(ties) => <ChoiceSelect {...ties} choices={metrics} value={metric} onChange={setMetric} />}
        </LabelledControl>
        <LabelledControl label="Date Range">
          {(ties) => <Input {...ties} type="date" className={formFieldStyle} />}
        </LabelledControl>
        <Button size="lg" className="max-sm:h-11" disabled>
          Generate Report
        </Button>
      </div>
    </Card>
  );
}
