/*
 * Shows the dialog in which a provider writes a message of one of three types and sends it. The
 * parts of the form are all made from the broadcast schema and work on the same form state:
 * TypeChoice sets the type, the two text fields set title and content, and SendButton watches both
 * texts. A submitted message goes to the mutation, and only its success empties the form and
 * closes the dialog. After a failure the text is still there to be sent again.
 */
import { Megaphone, Send, TrendingUp, TriangleAlert } from "lucide-react";
import { RadioGroup } from "radix-ui";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import { Soon } from "~/ui/soon";
import { broadcast, longestMessage, longestTitle, useSendBroadcast } from "./broadcast";

/**
 * Made once, outside the components. Made during a render, these would be new component types each
 * time, and React would mount the fields afresh and lose the focus.
 */
const { useForm, useValue, Form, FormField, TextField, LongTextField, SubmitButton } = formOf(broadcast);

/**
 * The owner holds the open state. Cancel, a successful send and the dialog itself only ask for a
 * change through onOpenChange.
 */
interface BroadcastDialogProps {
  providerId: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Keep this mounted while it is closed: what was typed then stays until it is sent. */
export function BroadcastDialog({ providerId, open, onOpenChange }: BroadcastDialogProps) {
  const form = useForm({ broadcast_type: "trade_update", title: "", content: "" });
  // One mutation serves the whole dialog: while it is pending, the form is marked busy and Cancel
  // is disabled.
  const send = useSendBroadcast(providerId);
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Send to Subscribers</DialogTitle>
          <DialogDescription>This message will be sent to all your active subscribers and followers.</DialogDescription>
        </DialogHeader>
        <Form
          form={form}
          isBusy={send.isPending}
          onSubmit={(message) =>
            send.mutate(message, {
              onSuccess: () => {
                form.reset();
                onOpenChange(false);
              },
            })
          }
        >
          <TypeChoice />
          <TextField
            name="title"
            label="Title"
            placeholder="e.g., EUR/USD Trade Update"
            maxLength={longestTitle}
            autoComplete="off"
          />
          <LongTextField
            name="content"
            label="Message"
            rows={5}
            placeholder="Share your trade update, market analysis, or announcement..."
            maxLength={longestMessage}
          />
          <DialogFooter>
            <Button
              type="button"
              variant="outline"
              size="lg"
              disabled={send.isPending}
              onClick={() => onOpenChange(false)}
            >
              Cancel
            </Button>
            <SendButton />
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}

/**
 * The values have to match the schema's enum for broadcast_type. They are typed here as plain
 * strings, so a type that is added to the enum must be added here by hand as well.
 */
const types = [
  { value: "trade_update", label: "Trade Update", icon: TrendingUp, ink: "text-buy" },
  { value: "announcement", label: "Announcement", icon: Megaphone, ink: "text-muted-foreground" },
  { value: "alert", label: "Alert", icon: TriangleAlert, ink: "text-primary" },
];

/**
 * The field owns the chosen value and the radio group only reflects it, which is why the same
 * comparison with field.value can mark the chosen tile. The group is named through the id of the
 * text above it, so that id must be on the page only once.
 */
const TypeChoice = () => (
  <FormField
    name="broadcast_type"
    render={({ field }) => (
      <div className="flex flex-col gap-1.5">
        <span id="broadcast-type" className="text-xs leading-none font-medium text-muted-foreground">
          Message Type <Soon className="ml-1" />
        </span>
        <RadioGroup.Root
          aria-labelledby="broadcast-type"
          value={field.value}
          onValueChange={field.onChange}
          className="grid grid-cols-3 gap-2 max-[22rem]:grid-cols-[repeat(3,auto)]"
        >
          {types.map(({ value, label, icon: Icon, ink }) => (
            <RadioGroup.Item
              key={value}
              value={value}
              className={cn(
                "flex h-16 flex-col items-center justify-center gap-1.5 rounded-md border text-xs font-medium text-muted-foreground transition-colors hover:border-primary/40",
                value === field.value && "border-primary bg-primary/8 text-foreground",
              )}
            >
              <Icon aria-hidden className={cn("size-4", ink)} />
              {label}
            </RadioGroup.Item>
          ))}
        </RadioGroup.Root>
      </div>
    )}
  />
);

function SendButton() {
  // Both hooks run on every render, since the array is complete before it is searched. A
  // short-circuit such as "a || b" could skip the second, and React needs the same hooks each
  // time. Trimming follows the schema: a title of three spaces counts as blank and keeps the
  // button disabled.
  const isBlank = [useValue("title"), useValue("content")].some((text) => text.trim() === "");
  return (
    <SubmitButton icon={Send} size="lg" busyLabel="Sending..." disabled={isBlank}>
      Send to All
    </SubmitButton>
  );
}
