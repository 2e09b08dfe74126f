/*
 * Renders a warning that a signal's levels no longer hold, with the reason and, where it is known,
 * the time.
 */
import { Ban } from "lucide-react";
import { Alert } from "~/ui/alert";
import { dateText } from "~/ui/format/dates";
import type { SignalDetails } from "./signal-details";

type WithdrawnNoticeProps = { signal: SignalDetails; isDeleted: boolean };

/** Says why a signal was withdrawn. Nothing is shown for one that still holds or has ended by itself. */
export function WithdrawnNotice({ signal, isDeleted }: WithdrawnNoticeProps) {
  const { status, manual_status, closed_at } = signal;
  // A deleted signal gets the notice whatever its status, since the data read last may still call
  // it active.
  if (!isDeleted && status !== "cancelled") return null;
  // Deletion comes first: a cancelled signal that was also deleted is called deleted.
  const what = isDeleted ? "was deleted" : manual_status === "expired" ? "expired" : "was cancelled";
  // The closing time says nothing about when a signal was deleted, so it is left out then.
  const when = !isDeleted && closed_at ? ` on ${dateText(closed_at, "dd MMM yyyy 'at' HH:mm")}` : "";
  return (
    <Alert variant="warning" className="pb-3 text-xs">
      <Ban aria-hidden className="size-4" />
      <div>
        <strong className="font-semibold">{`This signal ${what}${when}.`}</strong>{" "}
        <span className="text-foreground">Its levels no longer stand.</span>
      </div>
    </Alert>
  );
}
