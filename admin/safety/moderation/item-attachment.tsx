import { Paperclip } from "lucide-react";
import { attachmentAddress } from "~/community/chat/attachment-address";
import { Button } from "~/ui/button";
import type { ModerationQueueItem } from "./moderation-queue";

/** The picture or voice message of a reported message. It is shown or played only when somebody asks for it. */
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
