import { useMutation } from "@tanstack/react-query";
import { CalendarPlus } from "lucide-react";
import { type ReactNode, useId, useState } from "react";
import { communityKeys } from "~/community/keys";
import { providerKeys } from "~/provider/keys";
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle, DialogTrigger } from "~/ui/dialog";
import { formFieldStyle } from "~/ui/field-style";
import { dateText } from "~/ui/format/dates";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { type ScheduledEntry, scheduleStream } from "./own-streams";
import { ScheduleButton } from "./schedule-button";
import { StreamTextFields } from "./stream-text-fields";

const blank: ScheduledEntry = { title: "", description: "", date: "", time: "" };
const examples = { title: "e.g., Weekly Market Analysis", description: "What will you cover in this stream?" };

interface ScheduleStreamDialogProps {
  providerId: string;
  /** The button that opens it, where another one is wanted. */
  trigger?: ReactNode;
  /** It was fetched for a press on the button that it takes over. */
  defaultOpen?: boolean;
}

export function ScheduleStreamDialog({ providerId, trigger, defaultOpen = false }: ScheduleStreamDialogProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  const [entry, setEntry] = useState(blank);
  const id = useId();
  const schedule = useMutation({
    mutationFn: () => scheduleStream(providerId, entry),
    onSuccess: () => {
      setOpen(false);
      setEntry(blank);
    },
    meta: {
      invalidates: [providerKeys.streams, communityKeys.scheduledStreams, communityKeys.upcomingStreams],
      done: "Stream scheduled successfully!",
      failed: "Failed to schedule stream",
    },
  });
  const isComplete = Boolean(entry.title && entry.date && entry.time);

  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger asChild>{trigger ?? <ScheduleButton />}</DialogTrigger>
      <DialogContent aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>Schedule a Live Stream</DialogTitle>
        </DialogHeader>
        <form
          noValidate
          className="flex flex-col gap-4"
          onSubmit={(event) => {
            event.preventDefault();
            schedule.mutate();
          }}
        >
          <StreamTextFields texts={entry} examples={examples} onChange={setEntry} />
          <div className="grid gap-4 sm:grid-cols-2">
            {(["date", "time"] as const).map((name) => (
              <div key={name} className="flex min-w-0 flex-col gap-1.5">
                <Label htmlFor={id + name}>{name === "date" ? "Date *" : "Time *"}</Label>
                <Input
                  id={id + name}
                  type={name}
                  required
                  min={name === "date" ? dateText(new Date(), "yyyy-MM-dd") : undefined}
                  value={entry[name]}
                  onChange={(event) => setEntry({ ...entry, [name]: event.target.value })}
                  className={formFieldStyle}
                />
              </div>
            ))}
          </div>
          <DialogFooter>
            <SubmitButton icon={CalendarPlus} size="lg" isBusy={schedule.isPending} disabled={!isComplete}>
              Schedule Stream
            </SubmitButton>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
