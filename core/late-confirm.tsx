import type { ComponentProps } from "react";
import type { ConfirmDialog } from "~/ui/confirm-dialog";
import { late, useLate } from "./late";

const confirmDialog = late(() => import("~/ui/confirm-dialog").then((file) => file.ConfirmDialog));

type LateConfirmProps = Omit<ComponentProps<typeof ConfirmDialog>, "open" | "onOpenChange" | "trigger"> & {
  onClose: () => void;
};

/**
 * A dialog that asks before something is lost. Draw it only while it asks; its script is fetched with the first
 * question.
 */
export function LateConfirm({ onClose, ...question }: LateConfirmProps) {
  const { data: Dialog } = useLate(confirmDialog);
  return Dialog ? <Dialog open onOpenChange={onClose} {...question} /> : null;
}
