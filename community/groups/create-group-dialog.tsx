import { X } from "lucide-react";
import { type FormEvent, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { cutText } from "~/core/cut-text";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { communityKeys } from "../keys";
import { personName } from "../people";
import { PeopleSearch, type Person } from "../people-search";

interface CreateGroupDialogProps {
  open: boolean;
  onClose: () => void;
}

interface NewGroup {
  name: string;
  description: string;
  members: Person[];
}

const createGroup = ({ name, description, members }: NewGroup): Promise<string> =>
  savedRow(
    getBackendClient().rpc("create_chat_group", {
      _name: name.trim(),
      _description: (description.trim() || null) as string, // the generated types know no missing argument
      _member_ids: members.map(({ user_id }) => user_id),
    }),
    "Failed to create group",
  );

/** Names a group, picks its first members and opens it. */
export function CreateGroupDialog({ open, onClose }: CreateGroupDialogProps) {
  const { push } = useLocaleRouter();
  const [name, setName] = useState("");
  const [description, setDescription] = useState("");
  const [members, setMembers] = useState<Person[]>([]);
  const create = useSingleMutation({
    mutationKey: ["create-chat-group"],
    mutationFn: createGroup,
    meta: { invalidates: [communityKeys.chatGroups], done: "Group created", failed: "Failed to create group" },
  });
  const isChosen = (userId: string) => members.some(({ user_id }) => user_id === userId);
  const toggle = (person: Person) =>
    setMembers(
      isChosen(person.user_id) ? members.filter((one) => one.user_id !== person.user_id) : [...members, person],
    );
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!name.trim()) return;
    const input = { name, description, members };
    create.mutate(input, {
      onSuccess: (id) => {
        onClose();
        push(`/community/groups/${id}`);
      },
    });
  };

  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>New group</DialogTitle>
          <DialogDescription className="sr-only">Give it a name and choose its first members.</DialogDescription>
        </DialogHeader>
        <form onSubmit={submit} className="space-y-4">
          <div className="space-y-1.5">
            <Label htmlFor="group-name">Group name</Label>
            <Input
              id="group-name"
              autoFocus
              placeholder="e.g. EUR/USD Watchers"
              value={name}
              onChange={({ target }) => setName(cutText(target.value, 80))}
            />
          </div>
          <div className="space-y-1.5">
            <Label htmlFor="group-description">Description (optional)</Label>
            <Input
              id="group-description"
              placeholder="What's this group about?"
              value={description}
              onChange={({ target }) => setDescription(cutText(target.value, 200))}
            />
          </div>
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
          <DialogFooter>
            <Button type="button" variant="outline" size="lg" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton size="lg" disabled={!name.trim()} isBusy={create.isPending}>
              Create group
            </SubmitButton>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
