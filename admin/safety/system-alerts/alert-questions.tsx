/*
 * Asks staff to confirm that an alert is acknowledged or resolved, and then sends the change. Both
 * questions share the same layout: the page's words, then a box with the alert's title and
 * details. The dialogs are open while mounted, so the parent closes them by removing them when
 * onClose is called.
 */
import { CircleCheck, TriangleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { LabelledText } from "~/ui/form/labelled-text";
import type { SystemAlert } from "./system-alerts";
import { useAcknowledgement, useResolution } from "./use-system-alerts";

/** A page's words for a question about an alert. */
export interface AlertWords {
  acknowledge: string;
  /**
   * Without it, the resolve dialog shows just the box about the alert above the notes.
   */
  resolve?: string;
  placeholder: string;
  confirm: string;
  /** What the question says of the alert beside its title. */
  about: (alert: SystemAlert) => ReactNode;
}

interface AlertQuestionProps {
  alert: SystemAlert;
  words: AlertWords;
  onClose: () => void;
}

/**
 * Closes itself only after the change has succeeded. If it fails, the question stays and can be
 * confirmed again.
 */
export function AcknowledgeAlert({ alert, words, onClose }: AlertQuestionProps) {
  const { isPending, mutate } = useAcknowledgement(alert);
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      icon={TriangleAlert}
      title="Acknowledge Alert"
      text={<QuestionAbout alert={alert} words={words} question={words.acknowledge} />}
      confirm="Acknowledge"
      busy="Acknowledging..."
      tone="plain"
      isBusy={isPending}
      onConfirm={() => mutate(undefined, { onSuccess: onClose })}
    />
  );
}

interface ResolveAlertProps extends AlertQuestionProps {
  /** The page holds the notes, so that they are still there after a question was cancelled. */
  notes: string;
  onNotes: (notes: string) => void;
}

export function ResolveAlert({ alert, words, notes, onNotes, onClose }: ResolveAlertProps) {
  const { isPending, mutate } = useResolution(alert);
  // Runs on success only, so a failed attempt keeps the notes that were typed. They are emptied
  // before closing, and the next alert starts with a blank field.
  const finish = () => {
    onNotes("");
    onClose();
  };
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      icon={CircleCheck}
      title="Resolve Alert"
      text={<QuestionAbout alert={alert} words={words} question={words.resolve} />}
      confirm={words.confirm}
      busy="Resolving..."
      tone="plain"
      isBusy={isPending}
      onConfirm={() => mutate(notes, { onSuccess: finish })}
    >
      <LabelledText
        label="Resolution Notes"
        rows={3}
        placeholder={words.placeholder}
        value={notes}
        onChange={onNotes}
      />
    </ConfirmDialog>
  );
}

interface QuestionAboutProps extends Omit<AlertQuestionProps, "onClose"> {
  question: string | undefined;
}

/**
 * What words.about returns is put inside a span, so it should be inline content and not a div or
 * paragraph.
 */
const QuestionAbout = ({ alert, words, question }: QuestionAboutProps) => (
  <>
    {question}
    <span className="mt-2 flex flex-col gap-1.5 rounded-md border bg-card p-3 text-left wrap-anywhere">
      <span className="font-medium text-foreground">{alert.title}</span>
      {words.about(alert)}
    </span>
  </>
);
