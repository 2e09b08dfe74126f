import { type FormEvent, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { Input } from "~/ui/input";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";
import { communityKeys } from "../keys";
import { groupSlugFromName } from "./group-slug";

interface CreateForumGroupDialogProps {
  open: boolean;
  onClose: () => void;
}

/** What was typed stays until the group exists. */
export function CreateForumGroupDialog({ open, onClose }: CreateForumGroupDialogProps) {
  const userId = useAuth().user?.id;
  const [name, setName] = useState("");
  const [description, setDescription] = useState("");
  const create = useSingleMutation({
    mutationKey: ["create-forum-group"],
    mutationFn: async () => {
      if (!userId || !name.trim()) throw new Error("Name required");
      const row = {
        name: name.trim(),
        slug: groupSlugFromName(name),
        description: description.trim() || null,
        is_subscriber_only: false,
        is_broadcast_only: false,
      };
      await rowsOf(getBackendClient().from("forum_categories").insert(row).select("id"));
    },
    onSuccess: () => {
      onClose();
      setName("");
      setDescription("");
    },
    meta: {
      invalidates: [communityKeys.forumCategories, communityKeys.publicGroups, communityKeys.joinableGroups],
      done: "Group created",
      failed: "Failed to create group",
      reason: "unsaid",
    },
  });
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (name.trim()) create.mutate();
  };
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>Create Group</DialogTitle>
          <DialogDescription>Everybody on Vornacle can find it and join the conversation.</DialogDescription>
        </DialogHeader>
        <form onSubmit={submit} className="space-y-4">
          <Input
            autoFocus
            required
            aria-label="Group name"
            placeholder="Group name"
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
          <Textarea
            rows={3}
            aria-label="Group description"
            placeholder="Description (optional)"
            value={description}
            onChange={({ target }) => setDescription(target.value)}
          />
          <DialogFooter>
            <Button type="button" variant="outline" size="lg" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton size="lg" disabled={!name.trim()} isBusy={create.isPending} busyLabel="Creating...">
              Create
            </SubmitButton>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
