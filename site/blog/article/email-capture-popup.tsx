import { useEffect, useState } from "react";
import { late, useLate } from "~/core/late";
import { rememberDismissal, wasDismissedRecently } from "./capture-dismissal";

export type EmailCaptureTrigger = "timed" | "exit-intent";

interface EmailCapturePopupProps {
  source: string;
  triggerType: EmailCaptureTrigger;
  delayMs?: number;
}

const dialog = late(() => import("./email-capture-dialog").then((file) => file.EmailCaptureDialog));

/** In milliseconds. Somebody who has only just come isn't asked yet. */
const settling = 5000;

/** Calls back once when the pointer leaves through the top edge, where tabs and the address are. */
function onExit(leave: () => void): () => void {
  const watch = ({ clientY }: MouseEvent) => {
    if (clientY > 0 || wasDismissedRecently()) return;
    stop();
    leave();
  };
  const stop = () => document.removeEventListener("mouseleave", watch);
  document.addEventListener("mouseleave", watch);
  return stop;
}

/** Offers the newsletter once in a while, at most once a week. */
export function EmailCapturePopup({ source, triggerType, delayMs = 30_000 }: EmailCapturePopupProps) {
  const [isOpen, setOpen] = useState(false);
  const { data: Dialog } = useLate(dialog, isOpen);

  useEffect(() => {
    if (wasDismissedRecently()) return;
    const open = () => setOpen(true);
    let stop = () => {};
    const timer = {
      timed: () => setTimeout(() => wasDismissedRecently() || open(), delayMs),
      "exit-intent": () =>
        setTimeout(() => {
          stop = onExit(open);
        }, settling),
    }[triggerType]?.();
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [triggerType, delayMs]);

  const close = () => {
    rememberDismissal();
    setOpen(false);
  };
  return Dialog && <Dialog source={source} isOpen={isOpen} onClose={close} />;
}
