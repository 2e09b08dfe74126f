/*
 * Holds the form for new and stored campaigns, along with the conversions between a stored row and
 * the form's values. `valuesOf` fills the gaps of a row so that its text fields hold strings, and
 * `campaignRow` turns empty ones back into null for the database. The schema is the source of the
 * value type and, through `formOf`, of the hook and the fields. `CampaignForm` saves nothing
 * itself: it is given its form and hands the values to `onSubmit`.
 */
import type { UseFormReturn } from "react-hook-form";
import { z } from "zod";
import type { TablesUpdate } from "~/core/backend/database.gen";
import { formOf } from "~/ui/form/form-of";
import { refuseHalfDates } from "../typed-dates";
import { type Campaign, campaignAudiences, campaignStatuses, campaignTypes, discountTypes } from "./campaigns";
import { FormButtons } from "./form-dialog";
import { mostOf } from "./most-of";

/**
 * An empty string stands for a missing description or date, while a missing number is null. Of the
 * texts, only the name must be filled.
 */
const campaign = z.object({
  name: z.string().min(1, "Enter a name"),
  description: z.string(),
  type: z.string(),
  status: z.string(),
  target_audience: z.string(),
  discount_type: z.string(),
  discount_value: z.number().nullable(),
  start_date: z.string(),
  end_date: z.string(),
  max_uses: mostOf("uses"),
});

export type CampaignValues = z.infer<typeof campaign>;

const parts = formOf(campaign);
const { useValue, Form, TextField, LongTextField, NumberField, ChoiceField } = parts;

/**
 * The status stays as it is here until the submit, since a new campaign's form draws no field for
 * it.
 */
const blank: CampaignValues = {
  name: "",
  description: "",
  type: "discount",
  status: "draft",
  target_audience: "all",
  discount_type: "percentage",
  discount_value: null,
  start_date: "",
  end_date: "",
  max_uses: null,
};

/**
 * Cuts a timestamp down to what a date input takes: "2026-12-19T00:00:00" becomes "2026-12-19". A
 * plain day has no T and passes unchanged.
 */
const dayOf = (date: string | null) => date?.split("T")[0] ?? "";

export const valuesOf = (stored: Campaign): CampaignValues => ({
  name: stored.name,
  description: stored.description ?? "",
  type: stored.type,
  status: stored.status,
  target_audience: stored.target_audience ?? "all",
  discount_type: stored.discount_type ?? "percentage",
  discount_value: stored.discount_value,
  start_date: dayOf(stored.start_date),
  end_date: dayOf(stored.end_date),
  max_uses: stored.max_uses,
});

/**
 * The spread has to come first, so that the fields after it win over the raw values.
 */
export const campaignRow = (values: CampaignValues) =>
  ({
    ...values,
    description: values.description || null,
    discount_type: values.type === "discount" ? values.discount_type : null,
    start_date: values.start_date || null,
    end_date: values.end_date || null,
  }) satisfies TablesUpdate<"campaigns">;

export const useCampaignForm = (stored?: Campaign) => parts.useForm(stored ? valuesOf(stored) : blank);

interface CampaignFormProps {
  form: UseFormReturn<CampaignValues, unknown, CampaignValues>;
  /** A new campaign is always a draft, and its fields show examples. */
  isNew?: boolean;
  isBusy: boolean;
  onSubmit: (values: CampaignValues) => void;
  onCancel: () => void;
}

export function CampaignForm({ form, isNew = false, isBusy, onSubmit, onCancel }: CampaignFormProps) {
  const example = (text: string) => (isNew ? text : undefined);
  // A capture handler runs before the bubbling ones, so `refuseHalfDates` meets a submit first.
  // Browsers report a half-typed date as an empty string, which the schema alone would take for no
  // date.
  return (
    <Form form={form} onSubmitCapture={refuseHalfDates(form)} onSubmit={onSubmit} isBusy={isBusy}>
      <TextField name="name" label="Campaign Name" placeholder={example("Summer Sale 2024")} autoComplete="off" />
      <LongTextField name="description" label="Description" placeholder={example("Campaign description...")} rows={3} />
      <div className="grid items-start gap-4 sm:grid-cols-2">
        <ChoiceField name="type" label="Campaign Type" aria-label="Campaign type" choices={campaignTypes} />
        {!isNew && <ChoiceField name="status" label="Status" choices={campaignStatuses} />}
        <ChoiceField
          name="target_audience"
          label="Target Audience"
          aria-label="Target audience"
          choices={campaignAudiences}
          className={isNew ? undefined : "sm:col-span-2"}
        />
        <Discount isNew={isNew} />
        <TextField name="start_date" label="Start Date" type="date" />
        <TextField name="end_date" label="End Date" type="date" />
      </div>
      <NumberField
        name="max_uses"
        label={isNew ? "Max Uses (optional)" : "Max Uses"}
        placeholder="Unlimited if empty"
        inputMode="numeric"
      />
      <FormButtons
        submit={isNew ? "Create Campaign" : "Save Changes"}
        busy={isNew ? "Creating..." : "Saving..."}
        onCancel={onCancel}
      />
    </Form>
  );
}

function Discount({ isNew }: { isNew: boolean }) {
  // Both calls of `useValue` stand before the early return, because hooks must run in the same
  // order on every render.
  const isPercentage = useValue("discount_type") === "percentage";
  if (useValue("type") !== "discount") return null;
  return (
    <>
      <ChoiceField name="discount_type" label="Discount Type" aria-label="Discount type" choices={discountTypes} />
      <NumberField
        name="discount_value"
        label="Discount Value"
        placeholder={isNew ? (isPercentage ? "20" : "10.00") : undefined}
      />
    </>
  );
}
