/*
 * Creates and edits discount codes through one shared dialog. A stored row becomes form values
 * through valuesOf, and submitted values become a row again through codeRow, which both the insert
 * and the update receive. Each of the two outer components owns its form and mutation and hands
 * them to CodeDialog. A code that already exists is reported with a message naming it.
 */
import { z } from "zod";
import { saveEdited } from "~/admin/save-edited";
import { unlessTaken } from "~/admin/unless-taken";
import { useOpenedRow } from "~/admin/use-opened-row";
import type { TablesInsert } from "~/core/backend/database.gen";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { formOf } from "~/ui/form/form-of";
import { refuseHalfDates } from "../typed-dates";
import { type DiscountCode, discountTypes, useCampaigns } from "./campaigns";
import { type DialogState, FormButtons, FormDialog } from "./form-dialog";
import { mostOf } from "./most-of";

/** Stands for "no campaign", since an option of the select needs a value. */
const noCampaign = "none";

/**
 * The discount value is required, while the minimum purchase may be null. The date and the
 * campaign are plain text, with "" and noCampaign standing for none until codeRow converts them.
 */
const code = z.object({
  code: z.string().min(1, "Enter a code"),
  description: z.string(),
  discount_type: z.string(),
  discount_value: z.number("Enter a value"),
  min_purchase: z.number().nullable(),
  max_uses: mostOf("uses"),
  valid_until: z.string(),
  campaign_id: z.string(),
});

type CodeValues = z.infer<typeof code>;

const { useForm, useValue, Form, TextField, NumberField, ChoiceField } = formOf(code);

/**
 * A new code keeps this campaign value, since its dialog has no campaign field, and so is stored
 * with campaign_id null.
 */
const blank = {
  code: "",
  description: "",
  discount_type: "percentage",
  discount_value: null,
  min_purchase: null,
  max_uses: null,
  valid_until: "",
  campaign_id: noCampaign,
};

/**
 * Inputs and the select need text, so null becomes "" or noCampaign here. Each replacement must be
 * undone in codeRow, or saving an untouched code would store the placeholder.
 */
const valuesOf = (stored: DiscountCode) => ({
  ...stored,
  description: stored.description ?? "",
  valid_until: stored.valid_until ?? "",
  campaign_id: stored.campaign_id ?? noCampaign,
});

/**
 * Turns form values into column values: an empty description or date becomes null, "none" becomes
 * a null campaign, and an empty minimum purchase becomes 0. A stored minimum of null therefore
 * opens as an empty field and is saved as 0. With satisfies, the row is checked against the table
 * while CodeRow keeps the exact inferred type.
 */
const codeRow = (values: CodeValues) =>
  ({
    ...values,
    description: values.description || null,
    min_purchase: values.min_purchase ?? 0,
    valid_until: values.valid_until || null,
    campaign_id: values.campaign_id === noCampaign ? null : values.campaign_id,
  }) satisfies TablesInsert<"discount_codes">;

type CodeRow = ReturnType<typeof codeRow>;

/**
 * Built from the row that is sent, so for a new code typed as "summer20" the message names
 * SUMMER20.
 */
const taken = ({ code }: CodeRow) => `The code ${code} is already taken. Choose another one.`;

const useCreateDiscountCode = () =>
  useSingleMutation({
    mutationKey: ["discount_codes", "add"],
    mutationFn: (row: CodeRow) => unlessTaken(insertOnce("discount_codes", row), taken(row)),
    meta: {
      changes: ["discount_codes"],
      done: "Discount code created successfully",
      failed: "Failed to create discount code",
    },
  });

/**
 * The row's id is part of the mutation key, so changes to different codes have different keys.
 */
const useUpdateDiscountCode = (opened: DiscountCode) =>
  useSingleMutation({
    mutationKey: ["discount_codes", opened.id],
    mutationFn: (row: CodeRow) => unlessTaken(saveEdited("discount_codes", opened, row), taken(row)),
    meta: {
      changes: ["discount_codes"],
      done: "Discount code updated successfully",
      failed: "Failed to update discount code",
    },
  });

/** What was typed is still there when it opens again, until the code has been created. */
export function CreateDiscountCodeDialog({ open, onOpenChange }: DialogState) {
  const form = useForm(blank);
  const create = useCreateDiscountCode();
  const finish = () => {
    onOpenChange(false);
    form.reset();
  };
  // The capitals on screen are styling and leave the value as typed; toUpperCase here is what
  // makes the stored code upper case.
  return (
    <CodeDialog
      title="Create Discount Code"
      open={open}
      onOpenChange={onOpenChange}
      form={form}
      isBusy={create.isPending}
      onSubmit={(row) => create.mutate({ ...row, code: row.code.toUpperCase() }, { onSuccess: finish })}
      submit={["Create Code", "Creating..."]}
      isNew
    />
  );
}

interface EditDialogProps {
  code: DiscountCode;
  onClose: () => void;
}

/**
 * The form takes its first values from the given row, so the caller mounts this anew for each
 * code. Unlike creation, saving leaves the case of the code as typed, so an existing lower-case
 * code is not altered.
 */
export function EditDiscountCodeDialog({ code, onClose }: EditDialogProps) {
  const form = useForm(valuesOf(code));
  const save = useUpdateDiscountCode(useOpenedRow("discount_codes", code, form, valuesOf));
  return (
    <CodeDialog
      title="Edit Discount Code"
      open
      onOpenChange={onClose}
      form={form}
      isBusy={save.isPending}
      onSubmit={(row) => save.mutate(row, { onSuccess: onClose })}
      submit={["Save Changes", "Saving..."]}
    />
  );
}

interface CodeDialogProps extends DialogState {
  title: string;
  form: ReturnType<typeof useForm>;
  isBusy: boolean;
  onSubmit: (row: CodeRow) => void;
  submit: [text: string, busy: string];
  /** For a new code, which is written in capitals. Its campaign can only be chosen afterwards. */
  isNew?: boolean;
}

/**
 * Converts with codeRow before calling onSubmit, so both callers deal in rows and never in raw
 * form values. The capture handler checks for half-typed dates before the form submits, because
 * browsers report those as empty text, which would be stored as no expiry.
 */
const CodeDialog = ({ title, form, isBusy, onSubmit, submit, isNew, ...dialog }: CodeDialogProps) => (
  <FormDialog title={title} text="What customers enter, and what they get for it" {...dialog}>
    <Form
      form={form}
      onSubmitCapture={refuseHalfDates(form)}
      onSubmit={(values) => onSubmit(codeRow(values))}
      isBusy={isBusy}
    >
      <TextField
        name="code"
        label="Code"
        placeholder="SUMMER20"
        autoComplete="off"
        autoCapitalize={isNew ? "characters" : "none"}
        className={isNew ? "[&_input]:uppercase" : undefined}
      />
      <TextField name="description" label="Description" placeholder="Summer sale discount" autoComplete="off" />
      <div className="grid items-start gap-4 sm:grid-cols-2">
        <ChoiceField name="discount_type" label="Discount Type" aria-label="Discount type" choices={discountTypes} />
        <Value />
        <NumberField name="min_purchase" label="Min Purchase" placeholder="0" />
        <NumberField name="max_uses" label="Max Uses" placeholder="Unlimited" inputMode="numeric" />
      </div>
      <TextField name="valid_until" label="Valid Until" type="date" />
      {!isNew && <CampaignField />}
      <FormButtons submit={submit[0]} busy={submit[1]} onCancel={() => dialog.onOpenChange(false)} />
    </Form>
  </FormDialog>
);

/**
 * Separate so that useValue runs below the Form; the example in the field then follows the chosen
 * discount type.
 */
const Value = () => (
  <NumberField
    name="discount_value"
    label="Value"
    placeholder={useValue("discount_type") === "percentage" ? "20" : "10.00"}
  />
);

/**
 * Until the campaigns have loaded, "No campaign" is the only choice. Choices are keyed by id, so
 * two campaigns with the same name remain separate options.
 */
function CampaignField() {
  const campaigns = useCampaigns().data ?? [];
  return (
    <ChoiceField
      name="campaign_id"
      label="Campaign"
      choices={{ [noCampaign]: "No campaign", ...Object.fromEntries(campaigns.map(({ id, name }) => [id, name])) }}
    />
  );
}
