/*
 * Shows a single alert in a dialog, with its title, severity and status on top and the remaining
 * facts as a list of names and values. It keeps no state and changes nothing: the alert comes from
 * the parent, and each way of closing ends in onClose.
 */
import { Eye } from "lucide-react";
import type { ReactNode } from "react";
import { Detail } from "~/admin/detail";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { capitalized } from "~/ui/format/capitalized";
import { exactTime } from "~/ui/format/dates";
import { AlertSeverity } from "./alert-severity";
import type { SystemAlert } from "./system-alerts";

/** Everything that is known of an alert. Empty fields have no line. */
export function AlertDetails({ alert, onClose }: { alert: SystemAlert; onClose: () => void }) {
  // The order here is the order on the page. A value that is null or empty makes its entry falsy,
  // and the list below skips it: an alert that is still open has no resolved_at, so "Resolved" is
  // left out. The names serve as React keys and must differ.
  const facts: [name: string, value: ReactNode][] = [
    ["Description", alert.description],
    [
      "Error Code",
      alert.error_code && (
        <code className="inline-block rounded-sm bg-muted px-2 py-1 font-mono">{alert.error_code}</code>
      ),
    ],
    ["Created", exactTime(alert.created_at)],
    ["Resolved", alert.resolved_at && exactTime(alert.resolved_at)],
    ["Resolution Notes", alert.resolution_notes],
  ];
  // The dialog is open for as long as it is mounted, so the parent has to stop rendering it in
  // onClose.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>
            <Eye aria-hidden className="text-muted-foreground" />
            Alert Details
          </DialogTitle>
          <DialogDescription className="text-sm wrap-anywhere text-foreground">{alert.title}</DialogDescription>
          <p className="flex gap-1.5 max-sm:justify-center">
            <AlertSeverity severity={alert.severity} />
            <Badge variant="muted">{capitalized(alert.status)}</Badge>
          </p>
        </DialogHeader>
        <dl className="flex flex-col gap-3">
          {facts.map(
            ([name, value]) =>
              value && (
                <Detail key={name} name={name}>
                  {value}
                </Detail>
              ),
          )}
        </dl>
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            Close
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
