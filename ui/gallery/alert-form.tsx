/*
 * Shows a sample form in a card, with its rules, fields and busy state in one place. The schema
 * goes through `formOf`, which hands back the hook and the field components; `AlertForm` starts
 * the hook with blank values and gives the form a `save` that only imitates a slow request.
 */
import { Bell } from "lucide-react";
import { useState } from "react";
import { z } from "zod";
import { formOf } from "~/ui/form/form-of";
import { Card, CardContent } from "../card";

/**
 * The name is trimmed before its length is checked, so a name of spaces is refused. `accepts`
 * takes nothing but true, so an unticked box is an error, while `push` may be either.
 */
const alert = z.object({
  name: z.string().trim().min(1, "Give it a name"),
  price: z.number("Enter a price").positive("A price is above zero"),
  risk: z.enum(["low", "medium", "high"], "Choose a risk"),
  day: z.string().min(1, "Choose a day"),
  note: z.string().max(120, "At most 120 characters"),
  picture: z.file().nullable(),
  push: z.boolean(),
  accepts: z.literal(true, "Without it no alert is sent"),
});

/**
 * Called outside the component, so the fields keep their identity between renders. React remounts
 * a component whose function is new, and its state would be lost.
 */
const {
  useForm,
  Form,
  TextField,
  NumberField,
  ChoiceField,
  LongTextField,
  FileField,
  SwitchField,
  CheckboxField,
  SubmitButton,
} = formOf(alert);

/**
 * Name, price, risk, day and `accepts` start with values the schema refuses, so pressing the
 * button at once has errors to show. The note, picture and push message are already valid.
 */
const blank = { name: "", price: null, risk: null, day: "", note: "", picture: null, push: true, accepts: false };
/**
 * The keys have to be the values of the `risk` enum; the texts are what the reader chooses from.
 */
const risks = { low: "Low", medium: "Medium", high: "High" };

/** Every field of a form. Press the button at once to see them wrong. */
export function AlertForm() {
  const form = useForm(blank);
  const [isBusy, setBusy] = useState(false);
  // Nothing is sent or kept: the form is busy for two seconds and then free again.
  const save = () => {
    setBusy(true);
    setTimeout(() => setBusy(false), 2000);
  };
  return (
    <Card className="max-w-lg">
      <CardContent className="p-4">
        <Form form={form} onSubmit={save} isBusy={isBusy}>
          <TextField name="name" label="Name" placeholder="Gold above its high" />
          <div className="grid items-start gap-4 sm:grid-cols-3">
            <NumberField name="price" label="Price" placeholder="2,431.50" help="In the quote currency" />
            <ChoiceField name="risk" label="Risk" choices={risks} placeholder="Choose" />
            <TextField name="day" label="Until" type="date" />
          </div>
          <LongTextField name="note" label="Note" help="Only you see it" maxLength={120} />
          <FileField name="picture" label="Chart" prompt="Choose a picture" accept="image/*" />
          <SwitchField name="push" label="Push message" help="Also while the app is closed" />
          <CheckboxField name="accepts" label="I know that an alert can come late" />
          <SubmitButton icon={Bell} busyLabel="Saving..." className="self-end">
            Set alert
          </SubmitButton>
        </Form>
      </CardContent>
    </Card>
  );
}
