import type { LucideIcon } from "lucide-react";
import type { ComponentProps, ReactNode } from "react";
import { Card } from "./card";
import { cn } from "./cn";
import { grouped } from "./format/counts";
import { Skeleton } from "./skeleton";

/** On phones the last tile also takes the room that would stay empty beside it, unless an earlier one is as wide. */
const noGap =
  "max-sm:[&.grid-cols-2>:last-child:nth-child(odd):not(.col-span-2~*)]:col-span-2 max-sm:[&.grid-cols-3>:last-child:nth-child(3n+1)]:col-span-3 max-sm:[&.grid-cols-3>:last-child:nth-child(3n+2)]:col-span-2";

const row = "grid gap-1.5 sm:gap-3";
const four = "grid-cols-2 md:grid-cols-4";

/** The figures at the top of a page or a card, each a `FigureTile`. */
export const FigureRow = ({ className = four, ...props }: ComponentProps<"dl">) => (
  <dl className={cn(row, noGap, className)} {...props} />
);

interface FiguresOutlineProps {
  count?: number;
  /** The same `className` as that of the row. */
  className?: string;
  /** The class that makes them as high as the tiles will be. */
  height: string;
}

/** Stands in the place of a `FigureRow` while it is read. */
export const FiguresOutline = ({ count = 4, className = four, height }: FiguresOutlineProps) => (
  <div className={cn(row, className)}>
    {Array.from({ length: count }, (_, at) => `figure ${at}`).map((name) => (
      <Skeleton key={name} className={cn("rounded-lg", height)} />
    ))}
  </div>
);

interface FigureTileProps {
  label: ReactNode;
  icon?: LucideIcon;
  /** Numbers are written with grouped thousands. Undefined while the value is being read, null when it isn't known. */
  value: ReactNode;
  /** A small line under the label. */
  note?: ReactNode;
  /** Marks the figure that people came for, at most one in a row. */
  isHighlighted?: boolean;
  /** A text colour given here is the figure's. */
  className?: string;
}

/**
 * Writes a text that is longer than its tile smaller, so that it is never cut. A digit is about six tenths as wide as
 * it is high.
 */
const Fitted = ({ text }: { text: string }) => (
  <span style={{ fontSize: `min(1em, ${160 / text.length}cqi)` }}>{text}</span>
);

const unknown = <span className="text-muted-foreground">—</span>;

function figureText(value: ReactNode) {
  const text = typeof value === "number" ? grouped(value) : value;
  return typeof text === "string" && text ? <Fitted text={text} /> : text;
}

/** One figure, as large as its tile has room for. */
export const FigureTile = ({ label, icon: Icon, value, note, isHighlighted, className }: FigureTileProps) => (
  <Card
    className={cn(
      "@container flex min-w-0 flex-col-reverse justify-end px-[min(0.75rem,8%)] py-2 text-foreground sm:py-2.5",
      isHighlighted && "border-primary/40 bg-linear-to-r from-primary/5 to-primary/5",
      className,
    )}
  >
    <dt className="text-xs leading-4 font-medium text-muted-foreground">
      {Icon && <Icon aria-hidden className="mr-1 inline size-3.5 align-[-0.2em]" />}
      {label}
    </dt>
    <dd className="figure flex h-7 items-center gap-1.5 text-base font-bold whitespace-nowrap @min-[5rem]:text-lg @min-[7rem]:text-xl">
      {value === undefined ? <Skeleton className="h-5 w-16 max-w-full" /> : (figureText(value) ?? unknown)}
    </dd>
    {note !== undefined && (
      <dd className="-order-1 min-h-4 text-10 leading-4 text-muted-foreground @min-[5rem]:text-xs">{note}</dd>
    )}
  </Card>
);
