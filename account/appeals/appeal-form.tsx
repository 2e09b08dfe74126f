/*
 * Lets a user state why a moderators' decision should be undone, and stores that as an appeal. One
 * schema supplies the form's fields, its checks and the type that the mutation takes.
 */
import { Send } from "lucide-react";
import { z } from "zod";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Card } from "~/ui/card";
import { formOf } from "~/ui/form/form-of";

/**
 * Trimming comes first, so a reason of blanks counts as empty and gets "Please say why", and outer
 * blanks don't count towards the 2,000. The field's maxLength repeats that number and has to
 * change with it.
 */
const appeal = z.object({ reason: z.string().trim().min(1, "Please say why").max(2000, "At most 2,000 characters") });

const { useForm, Form, LongTextField, SubmitButton } = formOf(appeal);

interface AppealFormProps {
  userId: string;
  /** The moderators' decision that is appealed against. The notice about it links here with its identifier. */
  itemId: string;
  /** The beginning of the text that was taken down. */
  text: string;
}

export function AppealForm({ userId, itemId, text }: AppealFormProps) {
  const form = useForm({ reason: "" });
  const send = useSingleMutation({
    mutationKey: ["content_appeals", itemId],
    // Only the reason is typed by the user; the two identifiers come from the props and tie the
    // row to its author and to the decision.
    mutationFn: ({ reason }: z.infer<typeof appeal>) =>
      insertOnce("content_appeals", { user_id: userId, moderation_item_id: itemId, reason }),
    meta: { changes: ["content_appeals"], done: "Appeal submitted", failed: "Failed to submit appeal" },
  });
  return (
    <Card className="p-4">
      <h2 className="text-sm font-semibold text-foreground">Appeal against a decision</h2>
      <blockquote className="mt-2 border-l-2 pl-3 text-sm wrap-anywhere text-muted-foreground">{text}</blockquote>
      <Form form={form} onSubmit={(typed) => send.mutate(typed)} isBusy={send.isPending} className="mt-3">
        <LongTextField
          name="reason"
          label="Why should this be shown again?"
          help="Our team reads it and answers here. You can appeal once."
          maxLength={2000}
        />
        <SubmitButton icon={Send} busyLabel="Submitting..." className="self-end">
          Submit Appeal
        </SubmitButton>
      </Form>
    </Card>
  );
}
