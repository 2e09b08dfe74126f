/*
 * Shows the beginning of a new key and copies the whole of it, telling the user whether that
 * worked.
 */
import { Check, Copy } from "lucide-react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";

/** The one chance to take a new key along: later only its beginning is known. */
export function HeldKey({ value }: { value: string }) {
  const [copied, markCopied] = useCopied();
  // The button says "Copied!" only after the clipboard has taken the key; otherwise the user is
  // told to try again, and the key stays on the page.
  const copy = async () => {
    if (await copyToClipboard(value)) markCopied();
    else say("error", "The key couldn't be copied. Allow the clipboard for this page and try again.");
  };
  // Only the first 15 characters are drawn, while the button copies the full value.
  return (
    <div className="flex items-center justify-between gap-3 rounded-sm border bg-field px-3 py-2">
      <code className="min-w-0 truncate font-mono text-xs text-foreground">{value.slice(0, 15)}...</code>
      <Button variant="outline" aria-live="polite" onClick={copy} className="min-w-28 shrink-0 max-sm:h-9">
        {copied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
        {copied ? "Copied!" : "Copy full key"}
      </Button>
    </div>
  );
}
