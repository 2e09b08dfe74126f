import {
  BriefcaseBusiness,
  Check,
  Copy,
  Ellipsis,
  type LucideIcon,
  MessageCircle,
  Send,
  ThumbsUp,
  X,
} from "lucide-react";
import { logAnalyticsEvent } from "~/core/analytics";
import { type ShareNetwork, sharePage } from "~/core/chrome/share-targets";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { Input } from "~/ui/input";
import { type SharedThing, sharedLink, sharedText, sharedWord } from "./shared-thing";

const smallWindow = "width=550,height=420";

const networks: { network: ShareNetwork; name: string; icon: LucideIcon; window?: string }[] = [
  { network: "twitter", name: "X", icon: X, window: smallWindow },
  { network: "whatsapp", name: "WhatsApp", icon: MessageCircle },
  { network: "telegram", name: "Telegram", icon: Send },
  { network: "facebook", name: "Facebook", icon: ThumbsUp, window: smallWindow },
  { network: "linkedin", name: "LinkedIn", icon: BriefcaseBusiness, window: smallWindow },
];

interface SharePanelProps {
  thing: SharedThing;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

export function SharePanel({ thing, open, onOpenChange }: SharePanelProps) {
  const [copied, markCopied] = useCopied();
  const link = sharedLink(thing);
  const text = sharedText(thing);
  const log = (method: ShareNetwork | "copy_link" | "native") =>
    logAnalyticsEvent("engagement", "signal_shared", { type: thing.type, id: thing.id, method });

  const copy = async () => {
    if (!(await copyToClipboard(link))) return say("error", "Failed to copy link");
    markCopied();
    say("success", "Link copied to clipboard");
    log("copy_link");
  };
  const shareOn = (network: ShareNetwork, features?: string) => {
    const page = window.open(sharePage(network, link, text), "_blank", features);
    // Otherwise the other site could send this page to another address.
    if (page) page.opener = null;
    log(network);
  };
  const shareBySystem = async () => {
    try {
      await navigator.share({ title: `${thing.title} - Vornacle`, text, url: link });
    } catch {
      return; // the user has closed the share sheet
    }
    log("native");
    onOpenChange(false);
  };

  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>Share {sharedWord(thing)}</DialogTitle>
        </DialogHeader>
        <div className="flex gap-2">
          <Input readOnly aria-label="Share URL" value={link} onFocus={({ target }) => target.select()} />
          <Button
            variant="outline"
            className="size-9 shrink-0 p-0 pointer-coarse:size-10"
            aria-label={copied ? "Link copied" : "Copy share link"}
            onClick={copy}
          >
            {copied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
          </Button>
        </div>
        <div className="flex flex-wrap gap-2 *:flex-1 *:basis-[30%]">
          {networks.map(({ network, name, icon: Icon, window: features }) => (
            <Button key={network} variant="outline" size="lg" onClick={() => shareOn(network, features)}>
              <Icon aria-hidden />
              {name}
            </Button>
          ))}
          {"share" in navigator && (
            <Button variant="outline" size="lg" onClick={shareBySystem}>
              <Ellipsis aria-hidden />
              More...
            </Button>
          )}
        </div>
        <DialogDescription className="text-center text-balance">
          Share this {thing.type} with your network and help others discover great trading signals!
        </DialogDescription>
      </DialogContent>
    </Dialog>
  );
}
