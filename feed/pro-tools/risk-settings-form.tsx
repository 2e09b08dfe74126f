/*
 * Edits the trader's account size and three percentages, and stores them only on submit. One zod
 * schema gives the form its rules, its field names and its types. The stored settings fill the
 * form and refill it whenever they change, which replaces edits that weren't saved yet.
 */
import { useLayoutEffect } from "react";
import { z } from "zod";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { DialogFooter } from "~/ui/dialog";
import { FormControl, FormItem, FormLabel } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { Slider } from "~/ui/slider";
import { useProTraderSettings } from "./trader-settings";

/**
 * An emptied account field is null, which passes the check and is stored as 0, while -1 is refused
 * with the message. So the form's input may hold null, but what reaches `onSubmit` is always a
 * number.
 */
const riskSettings = z.object({
  accountSize: z
    .number()
    .min(0, "An account can't be below zero")
    .nullable()
    .transform((typed) => typed ?? 0),
  riskPerTrade: z.number(),
  maxOpenRisk: z.number(),
  maxDailyLoss: z.number(),
});

const { useForm, Form, FormField, NumberField, SubmitButton } = formOf(riskSettings);

/** Edits a copy of the settings, which is dropped when the dialog closes. */
export function RiskSettingsForm({ onClose }: { onClose: () => void }) {
  // `settings` has to stay the same object until something is saved: the effect below resets the
  // form at each new one, and would otherwise wipe out what is being typed.
  const { settings, updateSettings } = useProTraderSettings();
  const form = useForm(settings);

  // Takes over settings that were saved in another tab.
  useLayoutEffect(() => form.reset(settings), [form, settings]);

  return (
    <Form
      form={form}
      onSubmit={(changed) => {
        // `changed` is the output of the schema, after its transform.
        updateSettings(changed);
        say("success", "Risk settings updated");
        onClose();
      }}
      isBusy={false}
      className="gap-5"
    >
      <NumberField name="accountSize" label="Account Size ($)" />
      <PercentSlider
        name="riskPerTrade"
        label="Risk per Trade"
        min={0.25}
        max={5}
        step={0.25}
        ends={["Conservative 0.25%", "Aggressive 5%"]}
      />
      <PercentSlider name="maxOpenRisk" label="Max Open Risk" min={1} max={20} step={1} />
      <PercentSlider name="maxDailyLoss" label="Max Daily Loss" min={1} max={10} step={0.5} />
      <DialogFooter>
        <Button type="button" variant="outline" onClick={onClose}>
          Cancel
        </Button>
        <SubmitButton>Save Settings</SubmitButton>
      </DialogFooter>
    </Form>
  );
}

interface PercentSliderProps {
  /**
   * Taken from the schema, so a percentage added there is accepted here at once. The account size
   * is left out because it can be null and has a number field instead.
   */
  name: Exclude<keyof z.input<typeof riskSettings>, "accountSize">;
  label: string;
  min: number;
  max: number;
  step: number;
  /** The words at the two ends of the slider. */
  ends?: [string, string];
}

/**
 * Ties a slider to one field of the form. The slider works with a list of values, one for each
 * thumb, so the single number is wrapped on its way in and unwrapped on its way out. A missing
 * value puts the thumb at the lower end.
 */
const PercentSlider = ({ name, label, ends, ...range }: PercentSliderProps) => (
  <FormField
    name={name}
    render={({ field: { value, onChange, ...field } }) => (
      <FormItem className="gap-1">
        <div className="flex items-baseline justify-between gap-3">
          <FormLabel>{label}</FormLabel>
          <span className="figure text-sm font-semibold text-foreground">{value}%</span>
        </div>
        <FormControl>
          <Slider
            {...field}
            value={[value ?? range.min]}
            onValueChange={([next]) => onChange(next)}
            aria-valuetext={`${value}%`}
            {...range}
          />
        </FormControl>
        {ends && (
          <div className="flex justify-between text-10 text-muted-foreground">
            <span>{ends[0]}</span>
            <span>{ends[1]}</span>
          </div>
        )}
      </FormItem>
    )}
  />
);
