/*
 * Lets a user edit their risk settings and saves them. What the fields show is the stored row, or
 * the usual values, with the unsaved edits laid on top; the edits belong to the parent and change
 * through onEdit. Submitting sends the full fields and the edits to saveRiskSettings. The row that
 * comes back goes into the query cache, and the edits it covers are dropped.
 */
import { useQueryClient } from "@tanstack/react-query";
import { Info } from "lucide-react";
import type { Dispatch, FormEvent, SetStateAction } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { Checkbox } from "~/ui/checkbox";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { SubmitButton } from "~/ui/submit-button";
import {
  type FollowerRiskSettings,
  fieldsOf,
  type RiskSettingsEdits,
  type RiskSettingsFields,
  riskSettings,
  saveRiskSettings,
  unsaved,
} from "./risk-settings";

interface RiskSettingsFormProps {
  userId: string;
  /**
   * Null when the user has no row yet; fieldsOf then fills in the usual values.
   */
  stored: FollowerRiskSettings | null;
  edits: RiskSettingsEdits;
  onEdit: Dispatch<SetStateAction<RiskSettingsEdits>>;
}

export function RiskSettingsForm({ userId, stored, edits, onEdit }: RiskSettingsFormProps) {
  const queries = useQueryClient();
  // The order of the spreads matters: with 5 stored and "3" typed, max_daily_loss is "3". Once the
  // edit is dropped, the row's value shows again.
  const fields = { ...fieldsOf(stored), ...edits };
  const save = useSingleMutation({
    mutationKey: ["risk-settings"],
    // Fields and edits travel as the mutation's argument, so that onSuccess can compare with what
    // was really sent and not with what a later render holds.
    mutationFn: (sent: { fields: RiskSettingsFields; edits: RiskSettingsEdits }) =>
      saveRiskSettings(userId, sent.fields, sent.edits),
    // The new row enters the cache along with the removal of the edits, so a field that loses its
    // edit falls back to the saved value and not to the old one.
    onSuccess: (row, sent) => {
      queries.setQueryData(riskSettings(userId).queryKey, row);
      // Goes through the updater to get the edits as they are now. If "3" was sent and the field
      // has since become "4", that edit stays; an unchanged "3" is removed.
      onEdit((current) => unsaved(current, sent.fields));
    },
    meta: {
      changes: ["follower_risk_settings"],
      done: "Risk settings saved",
      failed: "Failed to save settings",
      reason: "unsaid",
    },
  });
  type Name = keyof RiskSettingsFields;
  // Gives a text field its value and its change handler. Leaving out the two automation names
  // makes fields[name] a string, and the text is kept as typed until settingsRow turns it into a
  // number.
  const number = (name: Exclude<Name, "stop_loss_automation" | "take_profit_automation">) => ({
    value: fields[name],
    onChange: (text: string) => onEdit({ ...edits, [name]: text }),
  });
  // The counterpart for the two check boxes. Unticking stores false under the name, which still
  // counts as an edit, because saveRiskSettings looks at whether the key is there and not at its
  // value.
  const tick = (name: "stop_loss_automation" | "take_profit_automation") => ({
    checked: fields[name],
    onCheckedChange: (isOn: boolean) => onEdit({ ...edits, [name]: isOn }),
  });
  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    // noValidate switches off the browser's own checks, so this is what holds back a wrong entry.
    // The form doesn't know which fields are invalid and asks the DOM; querySelector returns the
    // first match in document order, which gets the focus while nothing is sent.
    const wrong = event.currentTarget.querySelector<HTMLElement>("[aria-invalid=true]");
    if (wrong) return wrong.focus();
    save.mutate({ fields, edits });
  };

  return (
    <form noValidate onSubmit={submit} className="mx-auto w-full max-w-2xl space-y-4">
      <p className="text-xs text-foreground">These are your own marks: Vornacle places and stops no trades.</p>
      <Card>
        <CardHeader>
          <CardTitle>Loss Limits</CardTitle>
        </CardHeader>
        <CardContent className="grid gap-4 sm:grid-cols-2">
          <LabelledNumber
            label="Max Daily Loss (%)"
            help="Stop copying signals if daily loss exceeds this threshold"
            {...number("max_daily_loss")}
          />
          <LabelledNumber
            label="Max Total Loss (%)"
            help="Maximum drawdown before pausing all signal copying"
            {...number("max_total_loss")}
          />
        </CardContent>
      </Card>
      <Card>
        <CardHeader>
          <CardTitle>Automation</CardTitle>
        </CardHeader>
        <CardContent className="divide-y py-0">
          <Automation
            title="Stop-Loss Automation"
            text="Automatically apply stop-loss orders when copying signals"
            {...tick("stop_loss_automation")}
          />
          <Automation
            title="Take-Profit Automation"
            text="Automatically apply take-profit orders when copying signals"
            {...tick("take_profit_automation")}
          />
        </CardContent>
      </Card>
      <Card>
        <CardHeader>
          <CardTitle>Default Trade Parameters</CardTitle>
        </CardHeader>
        <CardContent className="grid gap-4 sm:grid-cols-2">
          <LabelledNumber
            label="Default Stop-Loss (%)"
            help="Applied when the signal does not specify a stop-loss"
            {...number("default_stop_loss")}
          />
          <LabelledNumber
            label="Default Take-Profit (%)"
            help="Applied when the signal does not specify a take-profit"
            {...number("default_take_profit")}
          />
        </CardContent>
      </Card>
      <p className="flex gap-2 text-xs text-muted-foreground">
        <Info className="mt-px size-4 shrink-0" aria-hidden />
        Risk settings help you manage exposure. Always use proper position sizing and never risk more than you can
        afford to lose.
      </p>
      <SubmitButton size="xl" className="w-full" isBusy={save.isPending} busyLabel="Saving...">
        Save Settings
      </SubmitButton>
    </form>
  );
}

interface AutomationProps {
  title: string;
  text: string;
  checked: boolean;
  onCheckedChange: (isOn: boolean) => void;
}

/**
 * The props left after title and text, checked and onCheckedChange, go to the check box as they
 * are. The label around it makes a click on the text toggle the box as well, and aria-label limits
 * the spoken name to the title, without the explanation.
 */
const Automation = ({ title, text, ...tick }: AutomationProps) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: the check box is a button of the kit
  <label className="flex cursor-pointer items-center gap-3 py-3">
    <Checkbox aria-label={title} {...tick} />
    <span className="text-xs">
      <span className="block font-medium text-foreground">{title}</span>
      <span className="text-muted-foreground">{text}</span>
    </span>
  </label>
);
