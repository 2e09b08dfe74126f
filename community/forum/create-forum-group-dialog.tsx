/*
 * A form in a dialog that adds one row to forum_categories. The zod schema shapes the form and its
 * values, the mutation turns these into a row, and only a successful insert closes the dialog and
 * empties the fields. The parent owns the open state, so the dialog can merely ask to be closed
 * through onClose.
 */
import { z } from "zod";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { formOf } from "~/ui/form/form-of";
import { Input } from "~/ui/input";
import { Textarea } from "~/ui/textarea";
import { groupSlugFromName } from "./group-slug";

/**
 * The name is trimmed before its length is checked, so "   " becomes "" and is refused. The
 * description may be empty.
 */
const group = z.object({ name: z.string().trim().min(1), description: z.string().trim() });

const { useForm, Form, FormField, SubmitButton } = formOf(group);

interface CreateForumGroupDialogProps {
  open: boolean;
  onClose: () => void;
}

/** What was typed stays until the group exists. */
export function CreateForumGroupDialog({ open, onClose }: CreateForumGroupDialogProps) {
  const userId = useAuth().user?.id;
  const form = useForm({ name: "", description: "" });
  const create = useSingleMutation({
    mutationKey: ["create-forum-group"],
    // The address is derived from the name: "Gold Traders" gives "gold-traders", and a name
    // without Latin letters or digits gives "group-" and the current time. An empty description is
    // stored as null, so that readers have one way to tell that there is none. New groups start
    // open to everybody, for reading and writing.
    mutationFn: async ({ name, description }: z.output<typeof group>) => {
      if (!userId) throw new Error("Name required");
      const row = {
        name,
        slug: groupSlugFromName(name),
        description: description || null,
        is_subscriber_only: false,
        is_broadcast_only: false,
      };
      // A refused insert makes this reject, so onSuccess doesn't run and the dialog stays open
      // with its text.
      await rowsOf(getBackendClient().from("forum_categories").insert(row).select("id"));
    },
    // The only place where the form is emptied. Cancel and a failed attempt leave the fields as
    // they are.
    onSuccess: () => {
      onClose();
      form.reset();
    },
    meta: {
      changes: ["forum_categories"],
      done: "Group created",
      failed: "Failed to create group",
      reason: "unsaid",
    },
  });
  // The submit button checks the trimmed name just as the schema does, so it stays disabled for a
  // name of blanks. Cancel has the type "button", because a plain button inside a form would
  // submit it.
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>Create Group</DialogTitle>
          <DialogDescription>Everybody on Vornacle can find it and join the conversation.</DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={(typed) => create.mutate(typed)} isBusy={create.isPending}>
          <FormField
            name="name"
            render={({ field }) => (
              <Input {...field} required aria-label="Group name" placeholder="Group name" className={formFieldStyle} />
            )}
          />
          <FormField
            name="description"
            render={({ field }) => (
              <Textarea
                {...field}
                rows={3}
                aria-label="Group description"
                placeholder="Description (optional)"
                className={longFieldStyle}
              />
            )}
          />
          <DialogFooter>
            <Button type="button" variant="outline" size="lg" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton size="lg" disabled={!form.watch("name").trim()} busyLabel="Creating...">
              Create
            </SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}
