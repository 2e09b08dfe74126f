import type { ReactNode } from "react";
import { Card } from "~/ui/card";

/** Shows step by step how a result is computed. */
export const FormulaBox = ({ lines, result }: { lines: ReactNode[]; result?: ReactNode }) => (
  <Card className="p-4 sm:p-5">
    <h3 className="mb-2 text-sm font-semibold text-foreground">Formula</h3>
    <div className="space-y-1 font-mono text-xs leading-relaxed wrap-anywhere text-muted-foreground">
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a step keeps its place
        <p key={index}>{line}</p>
      ))}
      {result && <p className="pt-1 text-foreground">{result}</p>}
    </div>
  </Card>
);
