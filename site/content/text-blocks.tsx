import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { evenGrid } from "~/ui/even-grid";

export const TextLink = ({ to, children }: { to: Address; children: ReactNode }) => (
  <LocaleLink to={to} className="reach brand-link">
    {children}
  </LocaleLink>
);

interface PointsProps {
  items: ReactNode[];
  mark?: "•" | "✓" | "✕";
  className?: string;
}

export const Points = ({ items, mark = "•", className }: PointsProps) => (
  <ul className={cn("flex flex-col gap-2", className)}>
    {items.map((item, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
      <li key={index} className="flex gap-2.5">
        <span aria-hidden className={mark === "✓" ? "text-success" : mark === "✕" ? "text-sell" : "text-primary"}>
          {mark}
        </span>
        <span className="min-w-0">{item}</span>
      </li>
    ))}
  </ul>
);

/** A list with a small heading of its own. */
export const TitledPoints = ({ title, className, ...points }: PointsProps & { title: string }) => (
  <div className={className}>
    <h3 className="mb-2 text-sm font-semibold text-foreground">{title}</h3>
    <Points className="text-sm leading-relaxed" {...points} />
  </div>
);

const tones = { note: "border-accent/40 bg-accent/10", warning: "border-warning/50 bg-warning/10" };

/** What nobody should overlook. */
export const NoteBox = ({
  title,
  tone = "note",
  children,
}: {
  title?: string;
  tone?: keyof typeof tones;
  children: ReactNode;
}) => (
  <div role="note" className={cn("rounded-lg border p-4 text-sm leading-relaxed text-foreground", tones[tone])}>
    {title && <p className="mb-1 font-semibold">{title}</p>}
    {children}
  </div>
);

/** Points of equal weight, each with a sentence or two. */
export const CardGrid = ({ cards }: { cards: [title: string, text: ReactNode][] }) => (
  <ul className={evenGrid(cards.length)}>
    {cards.map(([title, text]) => (
      <li key={title}>
        <Card className="h-full p-5">
          <h3 className="text-base font-semibold text-foreground">{title}</h3>
          <div className="mt-1.5 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</div>
        </Card>
      </li>
    ))}
  </ul>
);
