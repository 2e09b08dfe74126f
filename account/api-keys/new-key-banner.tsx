/*
 * Shows a freshly made API key with a button that copies it and one that dismisses the banner. The
 * banner stores nothing of the key: it gets the value from its parent, and onDone tells the parent
 * to let go of it.
 */
import { Check, Copy } from "lucide-react";
import { useRef } from "react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";

/** The one chance to take a new key along. */
export function NewKeyBanner({ value, onDone }: { value: string; onDone: () => void }) {
  // Needed only for the fallback in copy, which selects the text by script.
  const field = useRef<HTMLInputElement>(null);
  // Drives the button's icon, a check mark after a successful copy and the copy symbol otherwise.
  const [copied, markCopied] = useCopied();
  // Waits for the outcome before marking anything, so the check mark doesn't appear for a copy
  // that failed. In that case the whole key is selected instead, as it is whenever the field gets
  // focus.
  const copy = async () => {
    if (await copyToClipboard(value)) markCopied();
    else field.current?.select(); // to be copied by hand
  };
  return (
    <Card role="alert" className="border-primary/40 bg-linear-to-r from-primary/5 to-primary/5 p-4 sm:p-5">
      <h2 className="text-sm font-semibold text-foreground">Your new API key — copy it now</h2>
      <p className="mt-1 text-xs leading-relaxed text-muted-foreground">
        This is the only time the raw key will be shown. After you dismiss this banner you won't be able to see it again
        — if you lose it, revoke and generate a new one.
      </p>
      <div className="mt-4 flex gap-2">
        <Input
          ref={field}
          readOnly
          aria-label="Your new API key"
          value={value}
          onFocus={({ target }) => target.select()}
          className={`${formFieldStyle} min-w-0 font-mono`}
        />
        <Button
          variant="outline"
          aria-label="Copy API key"
          title="Copy API key"
          className="size-9 shrink-0 p-0 max-sm:size-11"
          onClick={copy}
        >
          {copied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
        </Button>
      </div>
      <Button variant="outline" className="mt-3 max-sm:h-11 max-sm:w-full" onClick={onDone}>
        Done — I've saved it
      </Button>
    </Card>
  );
}
