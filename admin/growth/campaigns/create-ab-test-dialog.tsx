/*
 * Collects a new A/B test with its variants in one dialog and stores them with a single mutation.
 * The schema types the fields and checks them, and the variants live in the form as one array that
 * is replaced whole when one is added or removed. The form state belongs to the dialog component,
 * not to the visible dialog, so cancelling only hides it and a successful save alone resets it.
 */
import { Plus, X } from "lucide-react";
import { z } from "zod";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { formOf } from "~/ui/form/form-of";
import { momentOfField, refuseHalfDates } from "../typed-dates";
import { createAbTest, firstStatuses, firstVariants, testTypes, withoutVariant, withVariant } from "./ab-tests";
import { type DialogState, FormButtons, FormDialog } from "./form-dialog";

/**
 * Used for the type, the minimum and the maximum alike, so 12.5, 0 and 100 are all refused with
 * the same sentence.
 */
const share = "A whole number from 1 to 99";

/**
 * A share stops at 99 because a test keeps at least two variants here and each needs at least 1.
 * Description and start may be empty text, which the mutation turns into undefined.
 */
const test = z.object({
  name: z.string().min(1, "Enter a name"),
  description: z.string(),
  test_type: z.string(),
  status: z.string(),
  scheduled_at: z.string(),
  variants: z.array(
    z.object({
      name: z.string(),
      description: z.string(),
      traffic_percentage: z.int(share).min(1, share).max(99, share),
    }),
  ),
});

const { useForm, useValue, Form, TextField, LongTextField, NumberField, ChoiceField } = formOf(test);

const useCreateAbTest = () => {
  const { user } = useAuth();
  return useSingleMutation({
    mutationKey: ["ab_tests", "add"],
    // Empty text means "not given" and becomes undefined. A datetime-local input yields text
    // without a time zone, so a filled start goes through momentOfField first, and an empty one
    // must not reach it. The changes list names both tables because a test is stored together with
    // its variants.
    mutationFn: ({ description, scheduled_at, ...values }: z.infer<typeof test>) =>
      createAbTest({
        ...values,
        description: description || undefined,
        scheduled_at: scheduled_at ? momentOfField(scheduled_at) : undefined,
        created_by: user?.id,
      }),
    meta: {
      changes: ["ab_tests", "ab_test_variants"],
      done: "A/B Test created successfully",
      failed: "Failed to create A/B test",
    },
  });
};

/** What was typed is still there when it opens again, until the test has been created. */
export function CreateAbTestDialog({ open, onOpenChange }: DialogState) {
  const form = useForm({
    name: "",
    description: "",
    test_type: "banner",
    status: "draft",
    scheduled_at: "",
    variants: firstVariants(),
  });
  const create = useCreateAbTest();
  // Runs only after a successful save. Resetting on cancel as well would throw away what was
  // typed.
  const finish = () => {
    onOpenChange(false);
    form.reset();
  };
  // Reads the variants at the moment of the click, so edits made since the last render are kept.
  // It takes a function from the old list to the new one: withVariant fits as it is, while
  // withoutVariant is wrapped to carry the place to remove.
  const change = (next: typeof withVariant) => form.setValue("variants", next(form.getValues("variants")));
  // The half-date check sits in the capture phase and so runs before the form's own submit
  // handler. Browsers report a half-typed date as empty text, which the schema would accept as no
  // start at all.
  return (
    <FormDialog
      title="Create A/B Test"
      text="Versions that share the visitors among them"
      open={open}
      onOpenChange={onOpenChange}
      className="sm:max-h-[90dvh]"
    >
      <Form
        form={form}
        onSubmitCapture={refuseHalfDates(form)}
        onSubmit={(values) => create.mutate(values, { onSuccess: finish })}
        isBusy={create.isPending}
      >
        <TextField name="name" label="Test Name" placeholder="Homepage Promo Banner" autoComplete="off" />
        <LongTextField
          name="description"
          label="Description"
          placeholder="Testing two different headlines for the summer sale."
          rows={2}
        />
        <div className="grid items-start gap-4 sm:grid-cols-2">
          <ChoiceField name="test_type" label="Test Type" aria-label="Test type" choices={testTypes} />
          <ChoiceField name="status" label="Initial Status" aria-label="Initial status" choices={firstStatuses} />
        </div>
        <ScheduledStart />
        <div className="flex items-center justify-between gap-3">
          <h3 className="text-xs font-semibold text-foreground">Test Variants</h3>
          <Button type="button" variant="outline" size="sm" onClick={() => change(withVariant)}>
            <Plus aria-hidden />
            Add Variant
          </Button>
        </div>
        <Variants onRemove={(at) => change((variants) => withoutVariant(variants, at))} />
        <FormButtons submit="Create A/B Test" busy="Creating..." onCancel={() => onOpenChange(false)} />
      </Form>
    </FormDialog>
  );
}

/**
 * A component of its own, so that useValue runs below the Form and a change of status redraws this
 * field. For other statuses it returns false, which React draws as nothing.
 */
const ScheduledStart = () =>
  useValue("status") === "scheduled" && <TextField name="scheduled_at" label="Scheduled Start" type="datetime-local" />;

/**
 * Fields are bound by place: the variant at 0 has the field variants.0.name and is announced as
 * "Variant 1 name". The spoken labels use the number because names may repeat or be empty.
 */
function Variants({ onRemove }: { onRemove: (at: number) => void }) {
  const variants = useValue("variants");
  // The remove button is drawn only from three variants up, so removing cannot leave fewer than
  // two.
  return variants.map(({ name }, at) => (
    <fieldset
      // biome-ignore lint/suspicious/noArrayIndexKey: a variant is known by its place; names may repeat
      key={at}
      className="rounded-lg border p-3"
    >
      <div className="mb-3 flex h-7 items-center justify-between gap-2">
        <h3 className="min-w-0 truncate text-xs font-medium text-foreground">{name}</h3>
        {variants.length > 2 && (
          <Button
            type="button"
            variant="ghost"
            size="icon-sm"
            aria-label={`Remove ${name}`}
            className="text-sell"
            onClick={() => onRemove(at)}
          >
            <X aria-hidden />
          </Button>
        )}
      </div>
      <div className="grid grid-cols-[1fr_6rem] items-start gap-3">
        <TextField
          name={`variants.${at}.name`}
          label="Name"
          aria-label={`Variant ${at + 1} name`}
          placeholder="Version name"
          autoComplete="off"
        />
        <NumberField
          name={`variants.${at}.traffic_percentage`}
          label="Traffic %"
          aria-label={`Variant ${at + 1} traffic percentage`}
          inputMode="numeric"
        />
        <TextField
          name={`variants.${at}.description`}
          label="Description"
          aria-label={`Variant ${at + 1} description`}
          placeholder="e.g., '20% Off Summer Sale'"
          autoComplete="off"
          className="col-span-2"
        />
      </div>
    </fieldset>
  ));
}
