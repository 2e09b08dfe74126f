/*
 * Collects a referral program, with one reward for the person who refers and one for the person
 * referred, and inserts it as a single row. Values pass the schema first, then the mutation, and a
 * successful save closes the dialog and resets the form. Cancelling only closes it.
 */
import { z } from "zod";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { formOf } from "~/ui/form/form-of";
import { type DialogState, FormButtons, FormDialog } from "./form-dialog";
import { mostOf } from "./most-of";
import { rewardTypes } from "./referral-programs";

/**
 * Shared by both rewards. An empty field holds null, which is no number, so the form is refused
 * with this message.
 */
const reward = z.number("Enter a value");

/**
 * The field names are also the column names, since the values are spread into the row unchanged. A
 * renamed field would need its own mapping in the mutation.
 */
const program = z.object({
  name: z.string().min(1, "Enter a name"),
  description: z.string(),
  referrer_reward_type: z.string(),
  referrer_reward_value: reward,
  referee_reward_type: z.string(),
  referee_reward_value: reward,
  max_referrals_per_user: mostOf("referrals"),
});

const { useForm, Form, TextField, NumberField, ChoiceField } = formOf(program);

const useCreateReferralProgram = () =>
  useSingleMutation({
    mutationKey: ["referral_programs", "add"],
    // Only the description is converted: an empty one is stored as null. A program named "Friends"
    // with rewards of 10 and 5 and no description keeps those values and gets description null.
    mutationFn: (values: z.infer<typeof program>) =>
      insertOnce("referral_programs", { ...values, description: values.description || null }),
    meta: {
      changes: ["referral_programs"],
      done: "Referral program created successfully",
      failed: "Failed to create referral program",
    },
  });

/** What was typed is still there when it opens again, until the program has been created. */
export function CreateReferralProgramDialog({ open, onOpenChange }: DialogState) {
  // Both reward types begin with a valid choice, but their values begin as null, so staff must
  // enter each number. The limit may stay null, which the field shows as "Unlimited".
  const form = useForm({
    name: "",
    description: "",
    referrer_reward_type: "credits",
    referrer_reward_value: null,
    referee_reward_type: "credits",
    referee_reward_value: null,
    max_referrals_per_user: null,
  });
  const create = useCreateReferralProgram();
  // Passed as the success callback, so a failed insert leaves the dialog open with its values.
  const finish = () => {
    onOpenChange(false);
    form.reset();
  };
  return (
    <FormDialog
      title="Create Referral Program"
      text="What both sides of a referral receive"
      open={open}
      onOpenChange={onOpenChange}
    >
      <Form form={form} onSubmit={(values) => create.mutate(values, { onSuccess: finish })} isBusy={create.isPending}>
        <TextField name="name" label="Program Name" placeholder="Friend Referral Bonus" autoComplete="off" />
        <TextField
          name="description"
          label="Description"
          placeholder="Refer a friend and both get rewards"
          autoComplete="off"
        />
        <div className="grid grid-cols-2 items-start gap-4">
          <ChoiceField
            name="referrer_reward_type"
            label="Referrer Reward"
            aria-label="Referrer reward type"
            choices={rewardTypes}
          />
          <NumberField name="referrer_reward_value" label="Value" aria-label="Referrer reward value" placeholder="10" />
          <ChoiceField
            name="referee_reward_type"
            label="Referee Reward"
            aria-label="Referee reward type"
            choices={rewardTypes}
          />
          <NumberField name="referee_reward_value" label="Value" aria-label="Referee reward value" placeholder="10" />
        </div>
        <NumberField
          name="max_referrals_per_user"
          label="Max Referrals per User (optional)"
          placeholder="Unlimited"
          inputMode="numeric"
        />
        <FormButtons submit="Create Program" busy="Creating..." onCancel={() => onOpenChange(false)} />
      </Form>
    </FormDialog>
  );
}
