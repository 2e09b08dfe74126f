/*
 * Draws a row of icon links that each pass the referral message and link on to another service.
 */
import { Mail, MessageCircle, Send, X } from "lucide-react";
import { sharePage } from "~/core/chrome/share-targets";
import { Button } from "~/ui/button";

export function ReferralShareButtons({ message, link }: { message: string; link: string }) {
  // Encoded as one text, because a raw "&" or "#" in the message or link would end the query value
  // early.
  const both = encodeURIComponent(`${message} ${link}`);
  // `as const` keeps each entry a tuple, so name, icon and address reach the map below with their
  // own types instead of one union.
  const targets = [
    ["WhatsApp", MessageCircle, `https://wa.me/?text=${both}`],
    ["Telegram", Send, sharePage("telegram", link, message)],
    ["X", X, sharePage("twitter", link, message)],
    ["Email", Mail, `mailto:?subject=${encodeURIComponent("Join me on Vornacle")}&body=${both}`],
  ] as const;
  return (
    <div className="flex items-center gap-2">
      <span className="text-xs text-muted-foreground">Share via</span>
      {targets.map(([name, Icon, address]) => (
        <Button key={name} asChild variant="outline" size="icon">
          <a href={address} target="_blank" rel="noopener noreferrer" aria-label={`Share on ${name}`} title={name}>
            <Icon aria-hidden />
          </a>
        </Button>
      ))}
    </div>
  );
}
