import type { ReactNode } from "react";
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

interface ConfirmDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The button that opens it, where it has one of its own. */
  trigger?: ReactNode;
  title: string;
  text: string;
  /** On the button that changes nothing. */
  keep?: string;
  confirm: string;
  /** Stands there while it runs. */
  busy: string;
  isBusy: boolean;
  onConfirm: () => void;
}

/** Asks before something is lost. It stays until its caller closes it: only what is done answers the question. */
export const ConfirmDialog = ({ trigger, title, text, keep = "Cancel", ...props }: ConfirmDialogProps) => (
  <AlertDialog open={props.open} onOpenChange={props.onOpenChange}>
    {trigger && <AlertDialogTrigger asChild>{trigger}</AlertDialogTrigger>}
    <AlertDialogContent>
      <AlertDialogHeader>
        <AlertDialogTitle>{title}</AlertDialogTitle>
        <AlertDialogDescription>{text}</AlertDialogDescription>
      </AlertDialogHeader>
      <AlertDialogFooter>
        <AlertDialogCancel>{keep}</AlertDialogCancel>
        <AlertDialogAction
          className="bg-sell text-sell-foreground hover:bg-sell hover:brightness-90"
          disabled={props.isBusy}
          onClick={(event) => {
            event.preventDefault();
            props.onConfirm();
          }}
        >
          {props.isBusy ? props.busy : props.confirm}
        </AlertDialogAction>
      </AlertDialogFooter>
    </AlertDialogContent>
  </AlertDialog>
);
