import { Paperclip } from "lucide-react";
import { attachmentAddress } from "~/community/chat/attachment-address";
import { Button } from "~/ui/button";
import type { ModerationQueueItem } from "./moderation-queue";

/** The picture or the voice of a reported message. Nobody sees or hears it before they want to. */
export function ItemAttachment({ item }: { item: ModerationQueueItem }) {
  const address = attachmentAddress(item.attachment_url);
  if (!address) return null;
  return (
    <Button asChild variant="outline" size="sm" className="self-start">
      <a href={address} target="_blank" rel="noopener noreferrer">
        <Paperclip aria-hidden />
        Open attachment
      </a>
    </Button>
  );
}
