/*
 * Asks for a stream's title, description and moment in a dialog and stores it as a scheduled
 * stream. The form's entry goes through a mutation to `scheduleStream`, which rejects a moment
 * that isn't in the future. Success closes and empties the form, while a failure leaves it open
 * with what was typed.
 */
import { useMutation } from "@tanstack/react-query";
import { CalendarPlus } from "lucide-react";
import { type ReactNode, useState } from "react";
import { z } from "zod";
import { rightNow } from "~/ui/clock";
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle, DialogTrigger } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { dateText } from "~/ui/format/dates";
import { type ScheduledEntry, scheduleStream } from "./own-streams";
import { ScheduleButton } from "./schedule-button";

/**
 * Date and time stay text, as the fields write them. "2027-01-05" and "08:30" are later joined to
 * "2027-01-05T08:30", which is read as local time. An empty description is allowed and is stored
 * as null.
 */
const stream = z.object({
  title: z.string().min(1),
  description: z.string(),
  date: z.string().min(1),
  time: z.string().min(1),
});

/**
 * Made once, outside the component: component types created during a render would be mounted anew
 * each time, and fields would lose their focus.
 */
const { useForm, Form, TextField, LongTextField, SubmitButton } = formOf(stream);

interface ScheduleStreamDialogProps {
  providerId: string;
  /** The button that opens it, where another one is wanted. */
  trigger?: ReactNode;
  /** Whether it begins open, since it is fetched only when its button is pressed. */
  defaultOpen?: boolean;
}

export function ScheduleStreamDialog({ providerId, trigger, defaultOpen = false }: ScheduleStreamDialogProps) {
  // `defaultOpen` counts only for the first render; changing it later neither opens nor closes the
  // dialog.
  const [isOpen, setOpen] = useState(defaultOpen);
  const form = useForm({ title: "", description: "", date: "", time: "" });
  const schedule = useMutation({
    // The date field's `min` rules out earlier days but not an earlier hour today. That case is
    // caught in here and ends as a failed mutation.
    mutationFn: (entry: ScheduledEntry) => scheduleStream(providerId, entry),
    onSuccess: () => {
      setOpen(false);
      // The form's state lives outside the dialog's content, so closing alone wouldn't clear it
      // for the next stream.
      form.reset();
    },
    meta: {
      changes: ["live_streams"],
      done: "Stream scheduled successfully!",
      failed: "Failed to schedule stream",
    },
  });
  // Watching the fields redraws the dialog as they change. A title and a date with time "" give
  // false and keep the button disabled; the description isn't asked for.
  const isComplete = form.watch(["title", "date", "time"]).every(Boolean);

  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger asChild>{trigger ?? <ScheduleButton />}</DialogTrigger>
      <DialogContent aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>Schedule a Live Stream</DialogTitle>
        </DialogHeader>
        <Form form={form} onSubmit={(entry) => schedule.mutate(entry)} isBusy={schedule.isPending}>
          <TextField
            name="title"
            label="Stream Title *"
            required
            placeholder="e.g., Weekly Market Analysis"
            autoComplete="off"
          />
          <LongTextField
            name="description"
            label="Description"
            rows={3}
            placeholder="What will you cover in this stream?"
          />
          <div className="grid gap-4 sm:grid-cols-2">
            <TextField name="date" label="Date *" type="date" required min={dateText(rightNow(), "yyyy-MM-dd")} />
            <TextField name="time" label="Time *" type="time" required />
          </div>
          <DialogFooter>
            <SubmitButton icon={CalendarPlus} size="lg" disabled={!isComplete}>
              Schedule Stream
            </SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}
