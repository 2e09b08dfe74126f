/*
 * Draws a small card with an icon, a title and a line of text. The icon stands beside the text on
 * narrow screens and above it from `sm` up.
 */
import type { LucideIcon } from "lucide-react";
import { Card } from "~/ui/card";

/**
 * `icon` is renamed to `Icon` because JSX takes a lower-case tag for an HTML element.
 */
export function WelcomePointCard({ icon: Icon, title, body }: { icon: LucideIcon; title: string; body: string }) {
  return (
    <Card className="flex gap-3 p-4 text-left sm:flex-col">
      <Icon aria-hidden className="size-5 shrink-0 text-primary" />
      <div>
        <h2 className="text-sm font-semibold text-foreground">{title}</h2>
        <p className="mt-1 text-xs leading-relaxed text-muted-foreground">{body}</p>
      </div>
    </Card>
  );
}
