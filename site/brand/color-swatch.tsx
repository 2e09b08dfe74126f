/*
 * Shows one colour as a card and copies its code when the card is pressed. The visible parts are
 * plain text, and a transparent button stretched over the card takes the click. A successful copy
 * swaps the corner icon for a check mark and shows a message.
 */
import { Check, Copy } from "lucide-react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { cn } from "~/ui/cn";

interface ColorSwatchProps {
  name: string;
  /** The colour's code, which a press copies. */
  hex: string;
  hsl?: string;
  /** The theme's name for it. */
  token?: string;
  description?: string;
  /** The class that paints the block in the theme's colour. */
  colorClass: string;
}

/**
 * `hex` is the text shown and copied, while the block is painted by `colorClass`. Changing one
 * leaves the other as it was.
 */
export function ColorSwatch({ name, hex, hsl, token, description, colorClass }: ColorSwatchProps) {
  const [isCopied, markCopied] = useCopied();
  const copy = async () => {
    // A failed copy ends here, so the check mark and the success message appear only after the
    // code has been copied.
    if (!(await copyToClipboard(hex))) return say("error", "Copy failed");
    markCopied();
    say("success", `${name} copied`);
  };
  // The icon shows on hover or keyboard focus, and stays visible without either while `isCopied`
  // holds.
  const Icon = isCopied ? Check : Copy;
  return (
    <div className="group relative flex h-full flex-col rounded-lg border bg-card p-3 transition-colors hover:border-muted-foreground/50">
      <div className={cn("h-24 rounded-sm", colorClass)} />
      <span
        aria-hidden
        className={cn(
          "absolute top-5 right-5 flex size-7 items-center justify-center rounded-sm bg-card text-foreground opacity-0 transition-opacity group-hover:opacity-100 group-has-focus-visible:opacity-100",
          isCopied && "opacity-100",
        )}
      >
        <Icon className="size-3.5" />
      </span>
      <p className="mt-3 flex flex-wrap items-baseline justify-between gap-x-2">
        <span className="text-sm font-semibold text-foreground">{name}</span>
        {token && <span className="font-mono text-xs text-muted-foreground">--{token}</span>}
      </p>
      <p className="mt-1 figure text-sm font-medium text-foreground">{hex}</p>
      {hsl && <p className="font-mono text-xs text-muted-foreground">{hsl}</p>}
      {description && <p className="mt-2 text-xs leading-relaxed text-muted-foreground">{description}</p>}
      {/* The whole card is the button; its texts stay readable beside it. */}
      <button
        type="button"
        aria-label={`Copy ${name} color ${hex}`}
        onClick={copy}
        className="absolute inset-0 rounded-lg"
      />
    </div>
  );
}
