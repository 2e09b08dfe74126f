import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface MainResultProps {
  caption: string;
  value: string;
  /** A single line, since on phones it stays in sight above the keyboard. */
  note?: ReactNode;
  /** A button beside the figure. */
  action?: ReactNode;
  /** Classes for background and border, and below for the figure, where their colour means something. */
  className?: string;
  valueClassName?: string;
}

/** The main figure of a calculator. */
export const MainResult = ({ caption, value, note, action, className, valueClassName }: MainResultProps) => (
  <div
    className={cn(
      "@container flex flex-col justify-center rounded-lg border border-buy/30 bg-buy/8 px-4 py-3 max-lg:shadow-lg",
      className,
    )}
  >
    <p className="text-xs font-medium text-muted-foreground">{caption}</p>
    <div className="flex flex-wrap items-center justify-between gap-x-3">
      <output
        className={cn(
          "figure min-w-0 text-xl leading-9 font-bold wrap-anywhere text-foreground @3xs:text-2xl @md:text-3xl",
          valueClassName,
        )}
      >
        {value}
      </output>
      {action}
    </div>
    {note && <p className="text-xs text-pretty text-muted-foreground">{note}</p>}
  </div>
);

/** Shown in place of the main figure while the values in the fields don't fit together. */
export const NoResult = ({ icon: Icon, text }: { icon: LucideIcon; text: string }) => (
  <div className="flex items-center justify-center gap-3 rounded-lg border border-dashed px-4 py-3 text-sm text-pretty text-muted-foreground">
    <Icon aria-hidden className="size-6 shrink-0 opacity-50" />
    {text}
  </div>
);

export type ResultRow = [label: ReactNode, value: ReactNode, className?: string];

/** Further figures, each with its name before it. */
export const ResultRows = ({ rows }: { rows: ResultRow[] }) => (
  <dl className="divide-y rounded-lg border text-sm">
    {rows.map(([label, value, className], index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row keeps its place
      <div key={index} className="flex items-baseline justify-between gap-3 px-3 py-2.5">
        <dt className="min-w-0 flex-1 text-muted-foreground">{label}</dt>
        <dd
          className={cn("figure max-w-3/4 shrink-0 text-right font-semibold wrap-anywhere text-foreground", className)}
        >
          {value}
        </dd>
      </div>
    ))}
  </dl>
);
