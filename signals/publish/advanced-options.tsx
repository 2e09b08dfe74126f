/*
 * Renders the collapsible part of the form for publishing a signal, with the fields that can be
 * left out: further targets, risk, timeframe, analysis and premium. The fields are given only a
 * name and wording and no values, so their state isn't kept here.
 */
import { ChevronDown, SlidersHorizontal } from "lucide-react";
import { cn } from "~/ui/cn";
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from "~/ui/collapsible";
import { AnalysisField } from "./analysis-field";
import { PremiumField } from "./premium-field";
import { ChoiceField, NumberField } from "./signal-form";

/**
 * Whether the section is open is decided by the parent, which can thus open it without a click on
 * the trigger.
 */
interface AdvancedOptionsProps {
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
}

export function AdvancedOptions({ isOpen, onOpenChange }: AdvancedOptionsProps) {
  // The same isOpen drives both the content and the arrow, so the two can't disagree.
  return (
    <Collapsible open={isOpen} onOpenChange={onOpenChange} className="rounded-md border">
      <CollapsibleTrigger className="reach flex h-9 w-full items-center gap-2 rounded-md px-3 text-xs font-medium hover:bg-muted">
        <SlidersHorizontal className="size-3.5 text-muted-foreground" aria-hidden />
        Advanced Options
        <ChevronDown
          className={cn("ml-auto size-3.5 text-muted-foreground transition-transform", isOpen && "rotate-180")}
          aria-hidden
        />
      </CollapsibleTrigger>
      <CollapsibleContent className="flex flex-col gap-3 border-t p-3">
        <div className="grid grid-cols-2 gap-2">
          <NumberField name="take_profit_2" label="Take Profit 2" placeholder="Optional" />
          <NumberField name="take_profit_3" label="Take Profit 3" placeholder="Optional" />
        </div>
        <div className="grid grid-cols-2 gap-2 sm:grid-cols-3">
          <ChoiceField name="risk_level" label="Risk Level" choices={riskLevels} />
          <NumberField name="risk_percentage" label="Risk %" placeholder="1.0" />
          <ChoiceField name="timeframe" label="Timeframe" choices={timeframes} className="max-sm:col-span-2" />
        </div>
        <AnalysisField />
        <PremiumField />
      </CollapsibleContent>
    </Collapsible>
  );
}

/**
 * The keys are the values to choose from, and the texts beside them are what is shown. The order
 * here is the order in which they are written out.
 */
const riskLevels = { low: "Low", medium: "Medium", high: "High" };

/**
 * Key and label differ only for the day and the week: "1d" is shown as "1D". The lower-case "m"
 * stands for minutes, so it stays as it is.
 */
const timeframes = { "1m": "1m", "5m": "5m", "15m": "15m", "1h": "1h", "4h": "4h", "1d": "1D", "1w": "1W" };
