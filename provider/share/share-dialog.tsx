import { Share2 } from "lucide-react";
import { Slot } from "radix-ui";
import { type ReactElement, useState } from "react";
import { late, useLate } from "~/core/late";
import { Button } from "~/ui/button";
import type { SharedThing } from "./shared-thing";

const sharePanel = late(() => import("./share-panel").then((file) => file.SharePanel));

/** A dialog for sharing a link to a provider, a signal or a user. `children` can replace the button that opens it. */
export function ShareDialog({ children, ...thing }: SharedThing & { children?: ReactElement }) {
  const [isOpen, setOpen] = useState(false);
  const { data: SharePanel } = useLate(sharePanel, isOpen);
  return (
    <>
      <Slot.Root aria-haspopup="dialog" onPointerEnter={sharePanel.fetch} onClick={() => setOpen(true)}>
        {children ?? (
          <Button variant="outline" size="sm">
            <Share2 aria-hidden />
            Share
          </Button>
        )}
      </Slot.Root>
      {SharePanel && <SharePanel thing={thing} open={isOpen} onOpenChange={setOpen} />}
    </>
  );
}
