/*
 * Shows how things stand with push notifications and offers the button that asks for them. Two
 * sources feed it: `granted`, the answer recorded by the wizard, and the browser's own permission.
 * `contentFor` turns both into one of four fixed contents, while the button and the "soon" mark
 * depend on checks of their own. The card doesn't ask by itself; it calls `onRequest`, and a
 * changed `granted` brings the outcome.
 */
import { Bell, BellOff, Check } from "lucide-react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { Soon } from "~/ui/soon";
import { pushPermission } from "./push-permission";

const contents = {
  on: {
    icon: Check,
    tile: "bg-buy/12 text-buy",
    title: "Push notifications are on",
    text: "We'll only notify when it matters — signal state changes, direct messages, channel broadcasts.",
  },
  blocked: {
    icon: BellOff,
    tile: "bg-muted text-muted-foreground",
    title: "Push is blocked",
    text: "You'll still get in-app alerts and email. Enable push later in your browser settings.",
  },
  unsupported: {
    icon: Bell,
    tile: "brand-tint",
    title: "This browser doesn't support push",
    text: "You'll still get in-app alerts and email notifications.",
  },
  open: {
    icon: Bell,
    tile: "brand-tint",
    title: "Enable push notifications",
    text: "Click below to allow. You can revoke anytime in your browser settings.",
  },
};

/**
 * The order of the checks matters: the recorded answer comes before the browser's lack of support,
 * so `unsupported` is reached only with `granted` null. For example, null with "denied" gives
 * `blocked`, and null with "default" gives `open`.
 */
function contentFor(granted: boolean | null, permission: ReturnType<typeof pushPermission>) {
  if (granted) return contents.on;
  if (granted === false || permission === "denied") return contents.blocked;
  return permission === "unsupported" ? contents.unsupported : contents.open;
}

export function PushCard({ granted, onRequest }: { granted: boolean | null; onRequest: () => void }) {
  // Read on each render and not kept in state, so a change made in the browser's settings shows at
  // the next render. It reads `window`, so the card has to be rendered in a browser.
  const permission = pushPermission();
  const { icon: Icon, tile, title, text } = contentFor(granted, permission);
  // Asking can't help in either case: a browser that has stored a refusal answers without showing
  // a question, and one without `Notification` has nothing to call.
  const isRefused = permission === "denied" || permission === "unsupported";
  // The browser asks again if its question was only closed without an answer.
  const canAsk = !granted && !isRefused;
  return (
    <Card className="flex flex-col items-center gap-4 p-5 text-center sm:flex-row sm:text-left">
      <span className={cn("flex size-12 shrink-0 items-center justify-center rounded-lg", tile)}>
        <Icon aria-hidden className="size-5" />
      </span>
      <div className="flex-1" aria-live="polite">
        <h2 className="text-sm font-semibold text-foreground">
          {title} {!isRefused && <Soon className="ml-1" />}
        </h2>
        <p className="mt-1 text-xs leading-relaxed text-muted-foreground">{text}</p>
      </div>
      {canAsk && (
        <Button size="sm" className="h-8 px-4 text-xs" onClick={onRequest}>
          Enable
        </Button>
      )}
    </Card>
  );
}
