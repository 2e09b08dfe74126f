/*
 * Lets the user react to a message, or edit, delete or report it. Nothing is saved here: each
 * choice leaves through a callback of the parent. Editing is handed on at once, while deleting and
 * reporting first open a dialog, whose buttons then call the parent. The menu and the dialogs are
 * siblings with separate open states, so a dialog can stay on the screen after the menu has
 * closed.
 */
import { Flag, Pencil, Trash2 } from "lucide-react";
import { type ComponentProps, useRef, useState } from "react";
import { Button } from "~/ui/button";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from "~/ui/dropdown-menu";
import { Popover, PopoverContent, PopoverTrigger } from "~/ui/popover";
import { MessageMenuButton, ReactionButton } from "./message-buttons";
import { type MessageReportReason, reportReasons } from "./report-reasons";

/**
 * Each emoji is also the React key of its button, so none may occur twice.
 */
const quickReactions = ["👍", "❤️", "🔥", "😂", "😮", "😢", "🙏", "💯"];

interface ReactionPickerProps {
  /**
   * Gets the emoji itself, such as "🔥", not its place in the list.
   */
  onPick: (emoji: string) => void;
  align?: "left" | "right";
}

/** Begins open: it is fetched when its button is pressed, and takes that button's place. */
export function ReactionPicker({ onPick, align = "left" }: ReactionPickerProps) {
  const [isOpen, setOpen] = useState(true);
  return (
    <Popover open={isOpen} onOpenChange={setOpen}>
      <PopoverTrigger asChild>
        <ReactionButton />
      </PopoverTrigger>
      <PopoverContent
        side="top"
        align={align === "left" ? "start" : "end"}
        aria-label="Pick a reaction"
        className="flex w-auto gap-0.5 rounded-full p-1"
      >
        {quickReactions.map((emoji) => (
          <Button
            key={emoji}
            variant="ghost"
            size="icon"
            aria-label={`React with ${emoji}`}
            className="rounded-full text-lg"
            onClick={() => {
              onPick(emoji);
              // This closes only the popover. The trigger stays mounted, so another press on it
              // opens the choice again.
              setOpen(false);
            }}
          >
            {emoji}
          </Button>
        ))}
      </PopoverContent>
    </Popover>
  );
}

interface MessageMenuProps {
  isMine: boolean;
  onEdit: () => void;
  onDelete: () => void;
  onReport: (reason: MessageReportReason) => void;
}

/**
 * `isMine` decides three things together: the side on which the menu is aligned, the items in it,
 * and which of the two dialogs is mounted.
 */
export function MessageMenu({ isMine, onEdit, onDelete, onReport }: MessageMenuProps) {
  const [isOpen, setOpen] = useState(true);
  // One flag serves both dialogs, because only one of them is mounted at a time: the confirmation
  // for the user's own message, the report for another's.
  const [asks, setAsks] = useState(false);
  // A ref is enough, because nothing drawn depends on it. The handler that runs when the menu
  // closes reads the current value without another render.
  const isEditing = useRef(false);
  return (
    <>
      <DropdownMenu open={isOpen} onOpenChange={setOpen} modal={false}>
        <DropdownMenuTrigger asChild>
          <MessageMenuButton />
        </DropdownMenuTrigger>
        <DropdownMenuContent
          align={isMine ? "end" : "start"}
          // After "Edit" the focus belongs to the form that opens, not to the menu's button.
          onCloseAutoFocus={(event) => isEditing.current && event.preventDefault()}
        >
          {isMine ? (
            <>
              <Item
                icon={Pencil}
                onSelect={() => {
                  // This has to be set before the menu closes, since that is when
                  // `onCloseAutoFocus` reads it. Otherwise the focus would go back to the menu's
                  // button.
                  isEditing.current = true;
                  onEdit();
                }}
              >
                Edit
              </Item>
              <Item icon={Trash2} className="text-sell data-highlighted:text-sell" onSelect={() => setAsks(true)}>
                Delete
              </Item>
            </>
          ) : (
            <Item icon={Flag} onSelect={() => setAsks(true)}>
              Report
            </Item>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
      {isMine ? (
        <ConfirmDialog
          open={asks}
          onOpenChange={setAsks}
          title="Delete this message?"
          text="It disappears for everybody in this conversation."
          confirm="Delete"
          busy="Deleting..."
          isBusy={false}
          onConfirm={() => {
            // The dialog closes without waiting for the deletion, which is why `isBusy` can stay
            // false.
            setAsks(false);
            onDelete();
          }}
        />
      ) : (
        <ReportDialog open={asks} onOpenChange={setAsks} onReport={onReport} />
      )}
    </>
  );
}

/**
 * `icon` is renamed because JSX takes a lowercase tag for an HTML element. The remaining props,
 * such as `onSelect` and `className`, go on to the menu item.
 */
const Item = ({ icon: Icon, children, ...props }: ComponentProps<typeof DropdownMenuItem> & { icon: typeof Flag }) => (
  <DropdownMenuItem {...props}>
    <Icon aria-hidden />
    {children}
  </DropdownMenuItem>
);

interface ReportDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  onReport: (reason: MessageReportReason) => void;
}

/**
 * Holds no state of its own: the parent's flag opens and closes it. The buttons come from the keys
 * of `reportReasons`, in the order written there, so a new reason appears without a change here.
 * The cast is needed because `Object.keys` is typed as returning plain strings.
 */
const ReportDialog = ({ open, onOpenChange, onReport }: ReportDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent className="max-w-sm">
      <DialogHeader>
        <DialogTitle>Report this message</DialogTitle>
        <DialogDescription>Pick a reason. Moderation will review.</DialogDescription>
      </DialogHeader>
      <div className="grid gap-2 p-5">
        {(Object.keys(reportReasons) as MessageReportReason[]).map((reason) => (
          <Button
            key={reason}
            variant="outline"
            size="xl"
            className="justify-start"
            onClick={() => {
              // Picking a reason is final: the dialog closes and the report goes out with no
              // further question. Cancel closes it without calling `onReport`.
              onOpenChange(false);
              onReport(reason);
            }}
          >
            {reportReasons[reason]}
          </Button>
        ))}
      </div>
      <DialogFooter>
        <Button variant="ghost" size="lg" onClick={() => onOpenChange(false)}>
          Cancel
        </Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
);
