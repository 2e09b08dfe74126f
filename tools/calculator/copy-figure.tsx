import { Check, Copy } from "lucide-react";
import { useState } from "react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";

/**
 * Copies a figure for a broker's form. It says "copied" only while the clipboard has this very figure, or people would
 * trade an old one.
 */
export function CopyFigure({ text, children }: { text: string; children: string }) {
  const [isRecent, markCopied] = useCopied();
  const [copied, setCopied] = useState("");
  const isCopied = isRecent && copied === text;

  const copy = async () => {
    if (!(await copyToClipboard(text))) return say("error", "Couldn't copy. Select the figure and copy it yourself.");
    setCopied(text);
    markCopied();
  };
  return (
    <Button variant="outline" onClick={copy} className="min-w-26 shrink-0 bg-card">
      {isCopied ? <Check aria-hidden /> : <Copy aria-hidden />}
      <span aria-live="polite">{isCopied ? "Copied!" : children}</span>
    </Button>
  );
}
