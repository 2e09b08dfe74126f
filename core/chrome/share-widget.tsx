import { Check, Link2, Share2 } from "lucide-react";
import { useId, useState } from "react";
import { useVisitor } from "~/core/session/use-visitor";
import { Button } from "~/ui/button";
import { copyToClipboard } from "../copy-to-clipboard";
import { late, useLate } from "../late";
import { useCopied } from "../use-copied";
import { type ShareTarget, sharePage } from "./share-targets";

/** Fetched on demand, since the code for dialogs weighs more than a whole article. */
const gateDialog = late(() => import("./share-gate-dialog").then((file) => file.ShareGateDialog));

interface ShareWidgetProps {
  url: string;
  title: string;
  /** What the page is, in a word. */
  what?: "article" | "profile";
  /** Signed-in users get the invitation, too, on pages that are the same for everybody. */
  invitesAll?: boolean;
}

/** Invites a visitor to sign up before sharing, and lets them share all the same. */
export function ShareWidget({ url, title, what = "article", invitesAll = false }: ShareWidgetProps) {
  const visitor = useVisitor();
  const [gate, setGate] = useState<ShareTarget | null>(null);
  const { data: ShareGateDialog } = useLate(gateDialog, gate !== null);
  const [copied, markCopied] = useCopied();
  const heading = useId();

  const share = async (target: ShareTarget) => {
    if (target !== "copy") window.open(sharePage(target, url, title), "_blank", "noopener,noreferrer");
    else if (await copyToClipboard(url)) markCopied();
  };
  // While `visitor` is undefined the device has a stored session, so its user needs no invitation.
  const press = (target: ShareTarget) => (invitesAll || visitor === null ? setGate(target) : void share(target));

  return (
    <section aria-labelledby={heading} className="rounded-lg border bg-card p-4">
      <h2 id={heading} className="flex items-center gap-2 text-sm font-semibold">
        <Share2 aria-hidden className="size-4 text-primary" />
        Share this {what}
      </h2>
      <div className="mt-3 flex flex-wrap gap-2 *:flex-auto">
        <Button variant="outline" size="lg" onClick={() => press("twitter")}>
          Share on X / Twitter
        </Button>
        <Button variant="outline" size="lg" onClick={() => press("linkedin")}>
          Share on LinkedIn
        </Button>
        <Button variant="outline" size="lg" aria-live="polite" onClick={() => press("copy")} className="min-w-28">
          {copied ? <Check aria-hidden className="text-success" /> : <Link2 aria-hidden />}
          {copied ? "Copied!" : "Copy link"}
        </Button>
      </div>
      {gate && ShareGateDialog && (
        <ShareGateDialog
          target={gate}
          what={what}
          onClose={() => setGate(null)}
          onShareAnyway={() => {
            setGate(null);
            void share(gate);
          }}
        />
      )}
    </section>
  );
}
