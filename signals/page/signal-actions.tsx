import { Bookmark, BookmarkCheck, BriefcaseBusiness, Check, Copy, Share2 } from "lucide-react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { useCopied } from "~/core/use-copied";
import { useCopiedSignals } from "~/journal/copied-signals";
import { Button } from "~/ui/button";
import { SubmitButton } from "~/ui/submit-button";
import { isWithheld } from "../signal";
import { useSignalBookmark } from "./signal-bookmark";
import type { SignalDetails } from "./signal-details";
import { signalCopyText, signalLink, signalShareTitle } from "./signal-text";

async function share(signal: SignalDetails): Promise<void> {
  const url = signalLink(signal.id);
  if ("share" in navigator) await navigator.share({ title: signalShareTitle(signal), url }).catch(() => {});
  else if (await copyToClipboard(url)) say("success", "Link copied to clipboard");
}

/** The buttons for a signal. One that was withdrawn can't be copied or saved any more. */
export function SignalActions({ signal }: { signal: SignalDetails }) {
  const { user } = useAuth();
  const [copied, markCopied] = useCopied();
  const isWithdrawn = signal.status === "cancelled";
  const isOpen = ["pending", "active"].includes(signal.status);
  const copy = async () => {
    if (!(await copyToClipboard(signalCopyText(signal)))) return;
    markCopied();
    say("success", "Signal copied to clipboard");
  };
  return (
    <div className="max-sm:w-full">
      <div className="flex items-center gap-1.5 max-sm:grid max-sm:w-full max-sm:auto-cols-fr max-sm:grid-flow-col max-sm:*:min-w-0 max-sm:*:px-1.5 max-[22rem]:[&_svg]:hidden">
        <Button variant="outline" disabled={isWithdrawn || isWithheld(signal)} onClick={copy} className="min-w-20">
          {copied ? <Check aria-hidden className="text-buy" /> : <Copy aria-hidden />}
          {copied ? "Copied" : "Copy"}
        </Button>
        <Button variant="outline" onClick={() => share(signal)}>
          <Share2 aria-hidden />
          Share
        </Button>
        {user && <BookmarkButton signal={signal} isOffered={!isWithdrawn} />}
        {user && isOpen && <TrackButton signal={signal} />}
      </div>
      {user && isOpen && !isWithheld(signal) && (
        <p className="mt-1.5 text-xs text-muted-foreground sm:text-right">
          Track fills your journal, Save only bookmarks.
        </p>
      )}
    </div>
  );
}

function BookmarkButton({ signal, isOffered }: { signal: SignalDetails; isOffered: boolean }) {
  const { isSaved, isBusy, toggle } = useSignalBookmark(signal);
  return (
    <SubmitButton
      type="button"
      icon={isSaved ? BookmarkCheck : Bookmark}
      variant="outline"
      disabled={isBusy || !(isSaved || isOffered)}
      onClick={toggle}
      className="min-w-20"
    >
      {isSaved ? "Saved" : "Save"}
    </SubmitButton>
  );
}

/** Copies the signal into the portfolio, from where it enters the journal when it closes. */
function TrackButton({ signal }: { signal: SignalDetails }) {
  const { isLoading, isChanging, isSignalCopied, copySignal, removeCopiedSignal } = useCopiedSignals();
  const isTracked = isSignalCopied(signal.id);
  if (!isTracked && isWithheld(signal)) return null;
  const toggle = () =>
    isTracked ? removeCopiedSignal(signal.id) : copySignal({ signalId: signal.id, providerId: signal.provider_id });
  return (
    <SubmitButton
      type="button"
      icon={isTracked ? Check : BriefcaseBusiness}
      variant={isTracked ? "outline" : "default"}
      disabled={isLoading || isChanging}
      onClick={toggle}
      className="min-w-22"
    >
      {isTracked ? "Tracked" : "Track"}
    </SubmitButton>
  );
}
