/*
 * Collects a provider's personal details, two documents and a promise of truth, and sends them in
 * for review. The schema supplies both the typed fields and the checks, and kycStart the first
 * values. Entries that pass go through the mutation to submitKyc, and the saved submission is put
 * into the query cache; entries that don't pass lead to a single message about the first fault.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { ShieldCheck } from "lucide-react";
import type { ReactNode } from "react";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import { formOf } from "~/ui/form/form-of";
import {
  firstKycFault,
  type KycSubmission,
  kycAddressProofTypes,
  kycCountries,
  kycIdDocumentTypes,
  kycSchema,
  kycStart,
} from "./kyc-schema";
import { kycSubmission, submitKyc } from "./kyc-submission";

const { useForm, useValue, Form, TextField, LongTextField, ChoiceField, CheckboxField, FileField, SubmitButton } =
  formOf(kycSchema);

/**
 * The choice fields here take a record of values and labels. A country is its own label, so
 * "Kenya" maps to "Kenya". Object.fromEntries widens the keys to string, and the cast brings the
 * exact names back.
 */
const countries = Object.fromEntries(kycCountries.map((name) => [name, name])) as Record<
  (typeof kycCountries)[number],
  string
>;

/**
 * 10 × 1024 × 1024 bytes, the 10MB named in the message and the hint.
 */
const mostBytes = 10_485_760;

/**
 * Tells the user the reason itself, so the caller needs just the yes or no. A file of exactly
 * 10,485,760 bytes still passes; one byte more is refused.
 */
function isSmallEnough(file: File): boolean {
  if (file.size <= mostBytes) return true;
  say("error", "File too large — max 10MB");
  return false;
}

/**
 * Spread into both file fields, so that they offer the same file types and share the size check.
 */
const documents = {
  label: "Upload document",
  prompt: "Choose file",
  accept: "image/jpeg,image/png,image/webp,application/pdf",
  takes: isSmallEnough,
};

interface KycFormProps {
  userId: string;
  /** What a resubmission starts with. */
  rejected?: KycSubmission;
  /**
   * Called after a successful submission only, when the cache already holds the saved one.
   */
  onSent?: () => void;
}

export function KycForm({ userId, rejected, onSent }: KycFormProps) {
  const queries = useQueryClient();
  // The texts and the choices still on offer carry over from a rejected submission. Documents and
  // the promise have to be given again.
  const form = useForm(kycStart(rejected));
  const submit = useMutation({
    mutationFn: submitKyc,
    onSuccess: (saved) => {
      // Comes before onSent, so whatever that leads to finds the new submission in the cache
      // without waiting for another read.
      queries.setQueryData(kycSubmission(userId).queryKey, saved);
      onSent?.();
    },
    meta: {
      changes: ["kyc_submissions"],
      done: "KYC submitted — we'll review within 24–48 hours",
      failed: "Your documents couldn't be submitted",
    },
  });

  // A refusal is worded from the form's current values, and only the first fault is said, so
  // several gaps don't bring several messages. The latest birth date on offer is today in UTC,
  // which merely rules out future days; the age of 18 is checked with the other rules.
  return (
    <Form
      form={form}
      onSubmit={(papers) => submit.mutate(papers)}
      onRefused={() => say("error", firstKycFault(form.getValues()) ?? "")}
      isBusy={submit.isPending}
      className="gap-6"
    >
      <WhyWeAsk />
      <Section title="Identity">
        <TextField
          name="full_name"
          label="Full legal name"
          placeholder="As it appears on your ID document"
          autoComplete="name"
          required
        />
        <div className="grid items-start gap-4 sm:grid-cols-2">
          <TextField
            name="date_of_birth"
            label="Date of birth"
            type="date"
            max={rightNow().toISOString().slice(0, 10)}
            autoComplete="bday"
            required
          />
          <ChoiceField name="country" label="Country of residence" placeholder="Select country" choices={countries} />
        </div>
        <LongTextField
          name="address"
          label="Residential address"
          placeholder="Street address, city, postal code"
          autoComplete="street-address"
          rows={2}
          required
        />
      </Section>
      <Section
        title="Identity Document"
        hint="Accepted: clear photo or scan (JPG, PNG, PDF), max 10MB. All four corners must be visible, no glare."
      >
        <ChoiceField name="id_document_type" label="Document type" choices={kycIdDocumentTypes} />
        <FileField name="id_document" {...documents} />
      </Section>
      <Section
        title="Proof of Address"
        hint="Must be dated within the last 3 months and show your full name + residential address matching the field above."
      >
        <ChoiceField name="proof_of_address_type" label="Document type" choices={kycAddressProofTypes} />
        <FileField name="proof_of_address" {...documents} />
      </Section>
      <CheckboxField
        name="is_truthful"
        aria-label="Confirm truthful submission"
        label="I confirm the information and documents I'm providing are truthful, belong to me, and have not been altered. I understand that submitting false information can result in permanent account termination and may be reported to authorities."
      />
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2 border-t pt-5">
        <SendButton />
        <p className="text-xs text-muted-foreground">Review takes 24–48 hours</p>
      </div>
    </Form>
  );
}

/**
 * The button stays disabled until the promise is ticked. Other gaps leave it enabled and are
 * reported when the user tries to send.
 */
const SendButton = () => (
  <SubmitButton busyLabel="Submitting..." size="xl" className="max-sm:w-full" disabled={!useValue("is_truthful")}>
    Submit for Review
  </SubmitButton>
);

/**
 * Browsers keep a fieldset at least as wide as its content by default; min-w-0 lifts that, so long
 * content can't push the form beyond a narrow screen.
 */
const Section = ({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) => (
  <fieldset className="flex min-w-0 flex-col gap-4">
    <legend className="mb-3 text-sm font-semibold text-foreground">{title}</legend>
    {children}
    {hint && <p className="-mt-2 text-xs text-muted-foreground">{hint}</p>}
  </fieldset>
);

const WhyWeAsk = () => (
  <div className="flex gap-3 rounded-sm bg-secondary/50 p-4">
    <ShieldCheck aria-hidden className="size-4 shrink-0 text-muted-foreground" />
    <div className="text-xs leading-relaxed text-muted-foreground">
      <h3 className="font-semibold text-foreground">Why we verify providers</h3>
      <p className="mt-1">
        KYC protects subscribers from anonymous bad actors, and lets you display the "Verified Identity" badge, which
        improves subscriber conversion. Your documents are never shared publicly, and viewable only by our review team.
      </p>
    </div>
  </div>
);
