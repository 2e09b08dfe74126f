/*
 * Edits a member's post and their rights in each module, and saves both with one button. The post
 * lives in the form, while flipped switches are collected in `switched` and laid over the stored
 * rights on each render. The matrix shows that combination, and the role being chosen in the form
 * decides whether it is locked. Saving needs the stored rights to be loaded, writes the post first
 * and the rights second, and closes the dialog after both succeed.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { z } from "zod";
import { saveEdited } from "~/admin/save-edited";
import { useOpenedRow } from "~/admin/use-opened-row";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { longDate } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { GrantMatrix } from "./grant-matrix";
import { type Switched, withFlag, withSwitched } from "./grants";
import { postFields } from "./post-fields";
import { changeGrants, type Post, type StaffMember, staffGrants } from "./staff-members";
import { roleLabels } from "./staff-roles";

const { useForm, Form, ChoiceField, TextField, SubmitButton } = formOf(
  z.object({ staff_role: z.enum(["moderator", "admin", "ceo"]), ...postFields }),
);

/**
 * The counterpart of `postFields`: null becomes "" for the text fields, and submitting turns ""
 * back into null. A member without a title can so be saved without gaining an empty one.
 */
const valuesOf = ({ staff_role, job_title, department }: Post) => ({
  staff_role,
  job_title: job_title ?? "",
  department: department ?? "",
});

interface StaffEditDialogProps {
  staff: StaffMember;
  onClose: () => void;
  /**
   * Called for both directions, since the button reads "Reactivate" for an inactive member.
   * Closing this dialog is left to the caller.
   */
  onDeactivate: () => void;
}

export function StaffEditDialog({ staff, onClose, onDeactivate }: StaffEditDialogProps) {
  const { id, profile, is_active, hired_at } = staff;
  const form = useForm(valuesOf(staff));
  // Gets the same `valuesOf` as the form, so a field added to that mapping reaches both. The
  // result is what `saveEdited` later takes together with the submitted post.
  const opened = useOpenedRow("staff_members", staff, form, valuesOf);
  // `staffGrants` has a `gcTime` of 0, so the rights are dropped from the cache after closing.
  // Opening the member again starts without data, with skeletons and a disabled Save.
  const stored = useQuery(staffGrants(id));
  // The rights that were switched here. They go before the stored ones, which may be read again meanwhile.
  const [switched, setSwitched] = useState<Switched>({});
  // Undefined until the stored rights are read. If view is stored and edit was switched on, this
  // holds both; if a new read then brings delete from a colleague, it holds all three.
  const grants = stored.data && withSwitched(stored.data, switched);
  const save = useMutation({
    mutationFn: async (post: Post) => {
      // Without the stored rights there is nothing to compare the wanted ones with, so neither
      // write may begin.
      if (!grants) throw new Error("What this member may do isn't known yet");
      // Awaited before the rights are sent, so a post that is refused leaves the rights as they
      // were.
      await saveEdited("staff_members", opened, post);
      // The two sets differ only in what was switched here, which is how `changeGrants` can leave
      // colleagues' changes alone.
      await changeGrants(id, stored.data, grants);
    },
    meta: {
      changes: ["staff_members", "staff_permissions"],
      done: "Staff member updated",
      failed: "Save failed",
      reason: "after",
    },
  });
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle className="flex items-center gap-3 max-sm:justify-center">
            <Portrait name={profile?.full_name?.slice(0, 1)} picture={profile?.avatar_url} />
            {profile?.full_name || profile?.email || "Staff member"}
          </DialogTitle>
          <DialogDescription>
            Hired {longDate(hired_at)} · {is_active ? "Active" : "Inactive"}
          </DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={(post) => save.mutate(post, { onSuccess: onClose })} isBusy={save.isPending}>
          <div className="grid items-start gap-4 sm:grid-cols-3">
            <ChoiceField name="staff_role" label="Role" choices={roleLabels} />
            <TextField name="job_title" label="Job title" />
            <TextField name="department" label="Department" />
          </div>
          <GrantMatrix
            role={form.watch("staff_role")}
            query={{ ...stored, data: grants }}
            onSwitch={(...change) => setSwitched((made) => withFlag(made, ...change))}
          />
          <DialogFooter stays className="flex-row justify-between sm:justify-between">
            <Button type="button" variant="ghost" className="text-sell" onClick={onDeactivate}>
              {is_active ? "Deactivate" : "Reactivate"}
            </Button>
            <div className="flex gap-2">
              <Button type="button" variant="outline" onClick={onClose}>
                Cancel
              </Button>
              <SubmitButton disabled={!grants}>Save</SubmitButton>
            </div>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}
