/*
 * Draws the analysis text area of the signal form with a button beside its label that has the text
 * generated. The whole form goes to `useSignalAnalysis`, which hands back the button's action and
 * the flag that disables the button and swaps its icon and text while a generation runs.
 */
import { LoaderCircle, Sparkles } from "lucide-react";
import { useFormContext } from "react-hook-form";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { longFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { Textarea } from "~/ui/textarea";
import { FormField } from "./signal-form";
import type { SignalFormInput, SignalFormValues } from "./signal-form-schema";
import { useSignalAnalysis } from "./use-signal-analysis";

export function AnalysisField() {
  // The three type arguments are what the fields hold, the unused context, and what the form
  // yields once its values are checked.
  const form = useFormContext<SignalFormInput, unknown, SignalFormValues>();
  const { generate, isGenerating } = useSignalAnalysis(form);
  // `type="button"` keeps the generate button from submitting the form around it. An unset
  // analysis is shown as an empty string, so that the text area stays controlled from the first
  // render.
  return (
    <FormField
      name="analysis"
      render={({ field: { value, ...field } }) => (
        <FormItem>
          <div className="flex items-center justify-between gap-2">
            <FormLabel>Full Analysis</FormLabel>
            <Button type="button" variant="outline" size="sm" disabled={isGenerating} onClick={generate}>
              {isGenerating ? <LoaderCircle className="animate-spin" aria-hidden /> : <Sparkles aria-hidden />}
              {isGenerating ? "Generating..." : "AI Generate"}
            </Button>
          </div>
          <FormControl>
            <Textarea
              {...field}
              value={value ?? ""}
              placeholder="Share your reasoning: structure, key levels, invalidation point..."
              className={cn(longFieldStyle, "min-h-20")}
            />
          </FormControl>
          <FormMessage />
        </FormItem>
      )}
    />
  );
}
