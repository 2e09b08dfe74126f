/*
 * Presents the brand's typefaces, one card each, with a large sample and a line of text for every
 * weight listed.
 */
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

/**
 * Each weight pairs a label with the class that sets it, and `as const` keeps them typed as pairs.
 * ["600 Semibold", "font-semibold"] gives the line "The quick brown fox 600 Semibold" in that
 * weight. The label is also the React key, so it must be unique within its typeface.
 */
const faces = [
  {
    name: "Inter",
    face: "font-sans",
    role: "Our primary typeface, for headings, body copy, the interface and marketing.",
    weights: [
      ["400 Regular", "font-normal"],
      ["500 Medium", "font-medium"],
      ["600 Semibold", "font-semibold"],
      ["700 Bold", "font-bold"],
    ],
  },
  {
    name: "JetBrains Mono",
    face: "font-mono",
    role: "For tickers, prices and timestamps, wherever numbers have to line up in columns.",
    weights: [
      ["400 Regular", "font-normal"],
      ["600 Semibold", "font-semibold"],
    ],
  },
] as const;

export const Typefaces = () => (
  <div className="grid gap-4 md:grid-cols-2">
    {faces.map(({ name, face, role, weights }) => (
      <Card key={name} className="p-5">
        <p aria-hidden className={cn("text-6xl font-semibold text-foreground", face)}>
          Aa
        </p>
        <h3 className="mt-4 text-base font-semibold text-foreground">{name}</h3>
        <p className="mt-1 text-muted-foreground">{role}</p>
        <p className="mt-5 text-xs font-medium text-muted-foreground">Weights</p>
        <ul className={cn("mt-2 flex flex-col gap-2 text-foreground", face)}>
          {weights.map(([weight, style]) => (
            <li key={weight} className={style}>
              The quick brown fox {weight}
            </li>
          ))}
        </ul>
      </Card>
    ))}
  </div>
);
