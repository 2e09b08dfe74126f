/*
 * Wraps the people search in a dialog and turns a pick into a visit to that person's thread.
 * Picking somebody stores nothing; it only changes the address.
 */
import { useLocaleRouter } from "~/core/locale/navigation";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { PeopleSearch } from "../people-search";

interface NewChatDialogProps {
  open: boolean;
  /**
   * Also serves as `onOpenChange`, whose argument it ignores: the dialog has no trigger, so the
   * only change it can report is closing.
   */
  onClose: () => void;
}

/** Finds somebody to write to, and opens the conversation with them. */
export function NewChatDialog({ open, onClose }: NewChatDialogProps) {
  const { push } = useLocaleRouter();
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>New conversation</DialogTitle>
          <DialogDescription className="sr-only">Find the person you want to write to.</DialogDescription>
        </DialogHeader>
        <PeopleSearch
          queryName="new-chat-search"
          name="Search users"
          noMatch={(text) => `No users matched “${text}”.`}
          className="max-h-[60dvh]"
          onPick={({ user_id }) => {
            onClose();
            push(`/community/dm/${user_id}`);
          }}
        />
      </DialogContent>
    </Dialog>
  );
}
