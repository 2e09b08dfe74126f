/*
 * Shows a centred panel with an icon in a tinted circle, a title, a text and whatever the caller
 * adds below. The caller picks colour and motion through `tone` and `spins`.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

/**
 * The keys are also the values that `tone` accepts, so a new entry here is at once allowed there.
 * The class names are written out whole because Tailwind finds them by scanning the source.
 */
const tones = {
  primary: "border-primary/30 brand-tint",
  buy: "border-buy/30 bg-buy/10 text-buy",
  sell: "border-sell/30 bg-sell/10 text-sell",
  success: "border-success/30 bg-success/10 text-success",
  destructive: "border-destructive/30 bg-destructive/10 text-destructive",
};

interface OutcomePanelProps {
  icon: LucideIcon;
  tone: keyof typeof tones;
  spins?: boolean;
  title: string;
  text: string;
  /** Buttons or links that lead on. */
  children?: ReactNode;
}

/** Says what became of a mailed link. */
export function OutcomePanel({ icon: Icon, tone, spins = false, title, text, children }: OutcomePanelProps) {
  // The role "status" lets screen readers announce a changed outcome without interrupting. The
  // icon is hidden from them, as the title tells the outcome.
  return (
    <div role="status" className="flex w-full max-w-sm flex-col items-center gap-3 text-center">
      <div className={cn("flex size-16 items-center justify-center rounded-full border", tones[tone])}>
        <Icon aria-hidden className={cn("size-7", spins && "animate-spin")} />
      </div>
      <h1 className="mt-2 text-2xl font-bold tracking-tight">{title}</h1>
      <p className="text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
      {children}
    </div>
  );
}
