/*
 * Hires an existing user in two steps inside one form: pick a person, then choose the role and
 * fill in title and department. The dialog holds the typed search and the picked person, and
 * whether a person is picked decides which step is shown. On submit, the form's values go to the
 * mutation, which adds the person's `user_id` and calls `hireStaff`. The dialog closes itself
 * after a success, while a failure leaves it open with the input in place.
 */
import { useMutation } from "@tanstack/react-query";
import { UserPlus, X } from "lucide-react";
import { useState } from "react";
import { z } from "zod";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { PersonLine } from "../person-line";
import { CandidateSearch } from "./candidate-search";
import { postFields } from "./post-fields";
import { type Candidate, hireStaff, type Post } from "./staff-members";
import { roleLabels, staffRoleOptions } from "./staff-roles";

/**
 * "ceo" isn't in the enum, so this form can't submit it. `postFields` trims the two texts and
 * turns empty ones into null: " Support Lead " is stored as "Support Lead", and a field with only
 * spaces as null.
 */
const { useForm, useValue, Form, ChoiceField, TextField, SubmitButton } = formOf(
  z.object({ staff_role: z.enum(["moderator", "admin"]), ...postFields }),
);

export function HireStaffDialog({ onClose }: { onClose: () => void }) {
  const form = useForm({ staff_role: "moderator", job_title: "", department: "" });
  // Held here because `CandidateSearch` unmounts once somebody is picked. Dropping the person then
  // brings the search back with the same text.
  const [typed, setTyped] = useState("");
  // Null means the search step, and it also keeps the Hire button disabled.
  const [person, setPerson] = useState<Candidate | null>(null);
  const hire = useMutation({
    mutationFn: async (post: Post) => {
      // A second guard behind the disabled button. Throwing makes the mutation fail, so
      // `onSuccess` doesn't run and the dialog stays open.
      if (!person) throw new Error("Pick a user first");
      // This rejects when the person became staff in the meantime, since `hireStaff` turns the
      // database's duplicate error into a readable message.
      await hireStaff(person.user_id, post);
    },
    meta: {
      changes: ["staff_members"],
      done: `Hired ${person?.full_name || "staff member"}`,
      failed: "Hire failed",
      reason: "after",
    },
  });
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Hire staff member</DialogTitle>
          <DialogDescription>
            Search for an existing user, then assign role + job title. Module-level permissions are configured after
            they're hired.
          </DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={(post) => hire.mutate(post, { onSuccess: onClose })} isBusy={hire.isPending}>
          {person ? (
            <>
              <div className="flex items-center justify-between gap-3 rounded-md border p-3">
                <PersonLine
                  name={person.full_name || "Unknown"}
                  initial={person.full_name || person.email}
                  picture={person.avatar_url}
                  note={person.email}
                />
                <Button
                  type="button"
                  variant="ghost"
                  size="icon"
                  title="Choose somebody else"
                  aria-label="Choose somebody else"
                  onClick={() => setPerson(null)}
                >
                  <X aria-hidden />
                </Button>
              </div>
              <RoleField />
              <TextField name="job_title" label="Job title (optional)" placeholder="e.g. Support Lead" />
              <TextField name="department" label="Department (optional)" placeholder="e.g. Customer Success" />
            </>
          ) : (
            <CandidateSearch typed={typed} onType={setTyped} onPick={setPerson} />
          )}
          <DialogFooter>
            <Button type="button" variant="outline" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton icon={UserPlus} disabled={!person}>
              Hire
            </SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Lists its two choices by hand because `roleLabels` also has "ceo", which the schema above
 * refuses.
 */
function RoleField() {
  // The help text follows this value: switching from "moderator" to "admin" swaps in the
  // description of the option with that value.
  const role = useValue("staff_role");
  return (
    <ChoiceField
      name="staff_role"
      label="Role"
      choices={{ moderator: roleLabels.moderator, admin: roleLabels.admin }}
      help={staffRoleOptions.find(({ value }) => value === role)?.description}
    />
  );
}
