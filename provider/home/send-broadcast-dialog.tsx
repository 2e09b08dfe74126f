/*
 * Renders a button, or a given trigger in its place, and the dialog it opens, whose code comes
 * through a dynamic import. The open state lives here: a click sets it, and the dialog hands
 * changes back through setOpen.
 */
import { Send } from "lucide-react";
import { Slot } from "radix-ui";
import { type ReactElement, type Ref, useState } from "react";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { Button } from "~/ui/button";

const broadcastDialog = late(() => import("./broadcast-dialog").then((file) => file.BroadcastDialog));

interface SendBroadcastDialogProps {
  providerId: string;
  /** Opens the dialog in the place of its own button. */
  trigger?: ReactElement;
  ref?: Ref<HTMLButtonElement>;
}

/** A button behind which a provider writes to all followers and subscribers. */
export function SendBroadcastDialog({ providerId, trigger, ref }: SendBroadcastDialogProps) {
  const [isOpen, setOpen] = useState(false);
  // The code is wanted once the page has settled or the button was pressed. After an early press
  // isOpen is already true, so the dialog is drawn open when its code arrives.
  const { data: BroadcastDialog } = useLate(broadcastDialog, useSettledPage() || isOpen);
  return (
    <>
      <Slot.Root aria-haspopup="dialog" aria-expanded={isOpen} onClick={() => setOpen(true)}>
        {trigger ?? (
          <Button ref={ref}>
            <Send aria-hidden />
            Send Broadcast
          </Button>
        )}
      </Slot.Root>
      {BroadcastDialog && <BroadcastDialog providerId={providerId} open={isOpen} onOpenChange={setOpen} />}
    </>
  );
}
SendBroadcastDialog.displayName = "SendBroadcastDialog";
