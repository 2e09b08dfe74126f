/*
 * Lets staff assign or edit the account manager of one Elite user. The schema trims and checks
 * what was typed and turns it into a `Manager`, which `assignManager` stores, and `onSaved` runs
 * only after that has succeeded. Optional addresses are empty text in the fields but null in
 * storage, so `valuesOf` and the schema convert in opposite directions.
 */
import { z } from "zod";
import { useOpenedRow } from "~/admin/use-opened-row";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { isWebAddress } from "~/core/web-address";
import { formOf } from "~/ui/form/form-of";
import { assignManager, type EliteUser, type Manager } from "./elite-users";

/**
 * Trimming comes first, so a field with only blanks counts as empty, passes the check and becomes
 * null. Other text has to be a web address.
 */
const address = z
  .string()
  .trim()
  .refine((text) => !text || isWebAddress(text), "Enter the whole address, with https://")
  .transform((text) => text || null);

/**
 * The email is checked for being empty before its form is checked. `pipe` stops at the first
 * failure, so an empty field gets one message and not two.
 */
const manager = z.object({
  manager_name: z.string().trim().min(1, "Enter a name"),
  manager_email: z.string().trim().min(1, "Enter an email address").pipe(z.email("Enter a valid email address")),
  manager_avatar_url: address,
  booking_url: address,
});

const { useForm, Form, TextField, SubmitButton } = formOf(manager);

const valuesOf = (stored: Manager | null) => ({
  manager_name: stored?.manager_name ?? "",
  manager_email: stored?.manager_email ?? "",
  manager_avatar_url: stored?.manager_avatar_url ?? "",
  booking_url: stored?.booking_url ?? "",
});

interface ManagerFormProps {
  user: EliteUser;
  onSaved: () => void;
}

/** Stays open until the manager is stored, so that a refused save loses nothing that was typed. */
export function ManagerForm({ user, onSaved }: ManagerFormProps) {
  const form = useForm(valuesOf(user.manager));
  const opened = useOpenedRow("account_manager_assignments", user.manager ?? undefined, form, valuesOf);
  const save = useSingleMutation({
    mutationKey: ["account_manager_assignments", "save"],
    // Without a manager `undefined` is passed, which makes `assignManager` try to insert a row
    // first. Otherwise it gets the opened row and saves the changes to that.
    mutationFn: (entry: Manager) => assignManager(user.user_id, user.manager ? opened : undefined, entry),
    onSuccess: onSaved,
    meta: {
      changes: ["account_manager_assignments"],
      done: "Account manager assigned",
      failed: "Failed",
      reason: "after",
    },
  });
  // Speaks up only for a missing name or email, trimmed as in the schema so that blanks count as
  // missing. Other refusals, such as a malformed address, add no such message.
  const refuse = () => {
    const { manager_name, manager_email } = form.getValues();
    if (!manager_name.trim() || !manager_email.trim()) say("error", "Manager name and email are required");
  };
  return (
    <Form
      form={form}
      onSubmit={(entry) => save.mutate(entry)}
      onRefused={refuse}
      isBusy={save.isPending}
      className="max-w-2xl py-1"
    >
      <div className="grid items-start gap-4 sm:grid-cols-2">
        <TextField name="manager_name" label="Manager name" placeholder="Jamie Rivera" autoComplete="off" />
        <TextField
          name="manager_email"
          label="Manager email"
          type="email"
          placeholder="jamie@example.com"
          autoComplete="off"
        />
        <TextField name="manager_avatar_url" label="Avatar URL (optional)" placeholder="https://…" />
        <TextField name="booking_url" label="Booking URL (optional)" placeholder="https://example.com/book/jamie" />
      </div>
      <SubmitButton className="self-start">Save assignment</SubmitButton>
    </Form>
  );
}
