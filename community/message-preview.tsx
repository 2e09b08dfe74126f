/*
 * Sums up a chat's last message in one truncated line, where deletion comes before everything else
 * and an attachment's label replaces its content.
 */
import { ImageIcon, Mic } from "lucide-react";

interface MessagePreviewProps {
  content: string;
  messageType: string;
  deletedAt: string | null;
}

/**
 * Types that aren't listed here, such as plain text, show the message's content without an icon.
 */
const attachments = new Map([
  ["image", { icon: ImageIcon, text: "Photo" }],
  ["audio", { icon: Mic, text: "Voice message" }],
]);

/** The last message of a chat, in the line below its name. */
export function MessagePreview({ content, messageType, deletedAt }: MessagePreviewProps) {
  if (deletedAt) return <span className="truncate italic">Message deleted</span>;
  const attachment = attachments.get(messageType);
  return (
    <>
      {attachment && <attachment.icon className="size-3.5 shrink-0" aria-hidden />}
      <span className="truncate">{attachment?.text ?? content}</span>
    </>
  );
}
