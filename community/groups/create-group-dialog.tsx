/*
 * Shows a form for a new chat group, creates the group in the database and then leads the user to
 * it. The form's schema trims and checks the input before `createGroup` gets it. Afterwards the
 * stored members are compared with the chosen ones. If everybody was added, the group opens at
 * once; otherwise the dialog turns into the invite dialog, and the group opens when that is
 * closed.
 */
import { X } from "lucide-react";
import { useState } from "react";
import { z } from "zod";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf, savedRow } from "~/core/backend/rows";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { FormItem, FormMessage } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { personName } from "../people";
import { PeopleSearch, type Person } from "../people-search";
import { GroupInviteDialog } from "./group-invite-dialog";

interface CreateGroupDialogProps {
  open: boolean;
  /**
   * Called on cancelling or dismissing the form, and also just before the new group's page is
   * opened.
   */
  onClose: () => void;
}

/**
 * Trimming comes before the length check, so a name of three spaces becomes empty and is refused.
 * Fifty members pass; the fifty-first brings up the message.
 */
const group = z.object({
  name: z.string().trim().min(1),
  description: z.string().trim(),
  members: z.array(z.custom<Person>()).max(50, "At most 50 people. Others can join by the group's invite link."),
});

const { useForm, Form, FormField, TextField, SubmitButton } = formOf(group);

interface NewGroup {
  id: string;
  name: string;
  /** The people who were chosen, but accept no messages from the user. */
  leftOut: Person[];
}

/**
 * Works on the schema's output, so name and description are already trimmed. An empty description
 * is sent as null.
 */
async function createGroup({ name, description, members }: z.output<typeof group>): Promise<NewGroup> {
  const client = getBackendClient();
  const id = await savedRow(
    client.rpc("create_chat_group", {
      _name: name,
      _description: (description || null) as string, // the generated types don't allow null here
      _member_ids: members.map(({ user_id }) => user_id),
    }),
    "Failed to create group",
  );
  // The group exists by now. When its members can't be read, that mustn't be reported as a failure to create it.
  const inside = await rowsOf(client.from("chat_group_members").select("user_id").eq("group_id", id)).catch(() => null);
  // Chosen A, B and C with A and C stored leaves B. When the members couldn't be read, `inside` is
  // null and nobody is named, since it isn't known who is missing.
  const leftOut = inside ? members.filter((one) => !inside.some(({ user_id }) => user_id === one.user_id)) : [];
  return { id, name, leftOut };
}

/** Names a group, picks its first members and opens it. Whoever can't be put in gets its invite link. */
export function CreateGroupDialog({ open, onClose }: CreateGroupDialogProps) {
  const { push } = useLocaleRouter();
  // Set only when somebody was left out. From then on the invite dialog is rendered in place of
  // the form.
  const [made, setMade] = useState<NewGroup>();
  const form = useForm({ name: "", description: "", members: [] });
  const create = useSingleMutation({
    mutationKey: ["create-chat-group"],
    mutationFn: createGroup,
    meta: { changes: ["chat_groups", "chat_group_members"], done: "Group created", failed: "Failed to create group" },
  });
  // The one way to the new group, taken either right after creation or when the invite dialog is
  // closed.
  const goTo = ({ id }: NewGroup) => {
    onClose();
    push(`/community/groups/${id}`);
  };
  // The form's answer to success depends on `leftOut`: an empty list navigates, and one name is
  // enough to keep the user here for the link.
  const submit = (typed: z.output<typeof group>) =>
    create.mutate(typed, { onSuccess: (group) => (group.leftOut.length > 0 ? setMade(group) : goTo(group)) });

  // Stands after the hooks, whose order must not change between renders, and doesn't look at
  // `open`.
  if (made) {
    return (
      <GroupInviteDialog
        groupId={made.id}
        groupName={made.name}
        leftOut={made.leftOut.map(personName)}
        onClose={() => goTo(made)}
      />
    );
  }
  // The submit button stays disabled while the trimmed name is empty, the same rule as in the
  // schema. Cancel has the type "button", because a plain button inside a form would submit it.
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>New group</DialogTitle>
          <DialogDescription className="sr-only">Give it a name and choose its first members.</DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={submit} isBusy={create.isPending}>
          <TextField name="name" label="Group name" maxLength={80} placeholder="e.g. EUR/USD Watchers" />
          <TextField
            name="description"
            label="Description (optional)"
            maxLength={200}
            placeholder="What's this group about?"
          />
          <FormField
            name="members"
            render={({ field }) => (
              <FormItem>
                <Members members={field.value} onChange={field.onChange} />
                <FormMessage />
              </FormItem>
            )}
          />
          <DialogFooter>
            <Button type="button" variant="outline" size="lg" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton size="lg" disabled={!form.watch("name").trim()}>
              Create group
            </SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Keeps no list of its own: the form field holds the members, and each change goes back through
 * `onChange`. The chips and the search results therefore can't disagree about who is chosen.
 */
function Members({ members, onChange }: { members: Person[]; onChange: (members: Person[]) => void }) {
  // People are compared by `user_id`, not by object, because a later search can return a new
  // object for the same person.
  const isChosen = (userId: string) => members.some(({ user_id }) => user_id === userId);
  // Serves both the chips and the search. From [A, B], picking B gives [A] and picking C gives [A,
  // B, C]. It passes on a new array and leaves the old one unchanged.
  const toggle = (person: Person) =>
    onChange(isChosen(person.user_id) ? members.filter((one) => one.user_id !== person.user_id) : [...members, person]);
  // Removing a chip must not submit the surrounding form, hence the explicit button type.
  return (
    <div className="space-y-2">
      <p className="text-xs font-medium text-foreground">Add members ({members.length} selected)</p>
      {members.length > 0 && (
        <ul className="flex flex-wrap gap-1.5">
          {members.map((member) => (
            <li key={member.user_id}>
              <Button
                type="button"
                variant="secondary"
                size="sm"
                aria-label={`Remove ${personName(member)}`}
                onClick={() => toggle(member)}
              >
                {personName(member)}
                <X aria-hidden />
              </Button>
            </li>
          ))}
        </ul>
      )}
      <PeopleSearch
        queryName="group-create-search"
        name="Search users to add"
        noMatch={() => "No users matched."}
        isChosen={isChosen}
        onPick={toggle}
        className="max-h-48 rounded-md border"
      />
    </div>
  );
}
