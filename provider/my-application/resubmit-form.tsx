/*
 * Lets a user edit the two answers of an application and send it again. The schema checks the
 * answers, the mutation passes them to resubmitApplication, and the form closes after success or
 * on Cancel.
 */
import { useMutation } from "@tanstack/react-query";
import { useEffect } from "react";
import { z } from "zod";
import { Button } from "~/ui/button";
import { formOf } from "~/ui/form/form-of";
import { type ApplicationAnswers, type ProviderApplication, resubmitApplication } from "./own-application";

/**
 * Trimming comes before the length check, so outer spaces don't count: "too short " is cut to 9
 * characters and refused.
 */
const answer = (about: string) => z.string().trim().min(10, `Please provide more detail about your ${about}`);

const { useForm, Form, LongTextField, SubmitButton } = formOf(
  z.object({ experience: answer("experience"), strategy: answer("strategy") }),
);

interface ResubmitFormProps {
  application: ProviderApplication;
  onClose: () => void;
}

export function ResubmitForm({ application: { id, experience, strategy }, onClose }: ResubmitFormProps) {
  const form = useForm({ experience, strategy });
  // After a failure onClose isn't called, so the form stays open with what was typed.
  const resubmit = useMutation({
    // The answers, the pending status and the removal of the old verdict go out as one update of
    // the row, so they can't be saved apart.
    mutationFn: (answers: ApplicationAnswers) => resubmitApplication(id, answers),
    onSuccess: onClose,
    meta: { changes: ["provider_applications"], failed: "Failed to resubmit application", reason: "unsaid" },
  });
  // The button that opened the form has disappeared together with the focus.
  useEffect(() => form.setFocus("experience"), [form]);
  // Spread into both fields, so that they share one upper limit. The schema sets the lower one.
  const counted = { maxLength: 2000, unit: "characters" };
  return (
    <Form form={form} onSubmit={(answers) => resubmit.mutate(answers)} isBusy={resubmit.isPending}>
      <LongTextField
        name="experience"
        label="Trading Experience"
        placeholder="Describe your trading experience..."
        {...counted}
      />
      <LongTextField
        name="strategy"
        label="Trading Strategy"
        placeholder="Describe your trading strategy..."
        {...counted}
      />
      <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
        <Button
          type="button"
          variant="outline"
          size="lg"
          className="max-sm:h-11"
          disabled={resubmit.isPending}
          onClick={onClose}
        >
          Cancel
        </Button>
        <SubmitButton size="lg" className="max-sm:h-11" busyLabel="Resubmitting...">
          Resubmit Application
        </SubmitButton>
      </div>
    </Form>
  );
}
