import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

/** A feature and what each column says of it; `true` and `false` are shown as signs. */
export type TableLine = [feature: ReactNode, ...cells: (string | boolean)[]];

interface FeatureTableProps {
  caption: string;
  columns: ReactNode[];
  rows: TableLine[];
  /** The sign for "no", and what screen readers say for both signs. */
  signs?: Signs;
  /** Classes for the table, which scrolls sideways where its columns would get too narrow. */
  className?: string;
}

interface Signs {
  yes: string;
  no: string;
  noSign: string;
}

function Cell({ value, signs }: { value: string | boolean; signs: Signs }) {
  if (typeof value === "string" && value !== "Partial") return value;
  const [sign, color, word] =
    value === "Partial"
      ? ["–", "text-warning", value]
      : value
        ? ["✓", "text-success", signs.yes]
        : [signs.noSign, "text-muted-foreground", signs.no];
  return (
    <>
      <span aria-hidden className={cn("text-base font-bold", color)}>
        {sign}
      </span>
      <span className="sr-only">{word}</span>
    </>
  );
}

const yesAndNo: Signs = { yes: "Yes", no: "No", noSign: "✕" };

/** Plain HTML, since the kit's table needs scripts that a page of text can do without. */
export const FeatureTable = ({ caption, columns, rows, className, signs = yesAndNo }: FeatureTableProps) => (
  // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard has to reach what scrolls
  <section aria-label={caption} tabIndex={0} className="relative overflow-x-auto rounded-lg border bg-card">
    <table className={cn("w-full text-left text-sm leading-relaxed text-muted-foreground", className)}>
      <caption className="sr-only">{caption}</caption>
      <thead>
        <tr className="border-b bg-secondary/40 text-xs text-foreground">
          {["Feature", ...columns].map((column, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the columns never change
            <th key={index} scope="col" className="px-3 py-3 font-semibold sm:px-4">
              {column}
            </th>
          ))}
        </tr>
      </thead>
      <tbody className="divide-y">
        {rows.map(([feature, ...cells], row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change
          <tr key={row}>
            <th scope="row" className="px-3 py-3 font-medium text-foreground max-sm:w-40 sm:px-4">
              {feature}
            </th>
            {cells.map((value, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the columns never change
              <td key={index} className="px-3 py-3 sm:px-4">
                <Cell value={value} signs={signs} />
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  </section>
);
