import type { LucideIcon } from "lucide-react";
import { LoaderCircle } from "lucide-react";
import { type ReactNode, useState } from "react";
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
} from "./alert-dialog";
import { LabelledText } from "./form/labelled-text";

interface Question {
  icon?: LucideIcon;
  title: string;
  text: ReactNode;
  /** The text of the button that changes nothing. */
  keep?: string;
  confirm: string;
  /** The text of the confirming button while the action runs. */
  busy: string;
  isBusy: boolean;
  /** "danger" if something is lost by confirming. */
  tone?: "danger" | "plain";
  /** A field for the reason or whatever else goes with the answer. */
  note?: { label: string; placeholder: string; hint?: string; isRequired?: boolean };
  /** Further fields for the answer, between the text and the note. */
  children?: ReactNode;
  /** Gets the note as it was typed. */
  onConfirm: (note: string) => void;
}

interface ConfirmDialogProps extends Question {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The button that opens the dialog, where it has one of its own. */
  trigger?: ReactNode;
}

/** A dialog with a note begins in the note's field, and not on the button that changes nothing. */
function focusNote(event: Event) {
  const note = (event.target as HTMLElement).querySelector("textarea");
  if (!note) return;
  event.preventDefault();
  note.focus();
}

/** Asks before something is done. It stays open until its caller closes it, once the action has succeeded. */
export const ConfirmDialog = ({ open, onOpenChange, trigger, ...question }: ConfirmDialogProps) => (
  <AlertDialog open={open} onOpenChange={onOpenChange}>
    {trigger && <AlertDialogTrigger asChild>{trigger}</AlertDialogTrigger>}
    <AlertDialogContent onOpenAutoFocus={focusNote}>
      <QuestionAndAnswers {...question} />
    </AlertDialogContent>
  </AlertDialog>
);

/** Drawn anew each time the dialog opens, so that the note begins empty. */
function QuestionAndAnswers(question: Question) {
  const { icon: Icon, title, text, keep = "Cancel", tone = "danger", note, children, ...answer } = question;
  const [typed, setTyped] = useState("");
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>
          {Icon && <Icon aria-hidden className="text-muted-foreground" />}
          {title}
        </AlertDialogTitle>
        <AlertDialogDescription>{text}</AlertDialogDescription>
      </AlertDialogHeader>
      {children}
      {note && (
        <LabelledText
          label={note.label}
          hint={note.hint}
          placeholder={note.placeholder}
          aria-required={note.isRequired}
          className="min-h-20"
          value={typed}
          onChange={setTyped}
        />
      )}
      <AlertDialogFooter>
        <AlertDialogCancel>{keep}</AlertDialogCancel>
        <AlertDialogAction
          variant={tone === "danger" ? "destructive" : "default"}
          disabled={answer.isBusy || (note?.isRequired && typed.trim() === "")}
          onClick={(event) => {
            event.preventDefault();
            answer.onConfirm(typed);
          }}
        >
          {answer.isBusy && <LoaderCircle aria-hidden className="size-3.5 animate-spin" />}
          {answer.isBusy ? answer.busy : answer.confirm}
        </AlertDialogAction>
      </AlertDialogFooter>
    </>
  );
}
