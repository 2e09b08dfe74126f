import { plainFigure } from "~/tools/calculator/figures";
import { grouped } from "~/ui/format/counts";
import type { Instrument } from "./instruments";

/** "1.00 lot of EUR/USD" */
export const positionName = (lots: number, { label }: Instrument): string =>
  `${plainFigure(lots, 2)} ${lots === 1 ? "lot" : "lots"} of ${label}`;

/** Where the size of a pip comes from, as a line of a formula. */
export function pipSizeLine({ label, isJpy, pipSize, hasOwnContract }: Instrument): string {
  const kind = hasOwnContract ? `${label} contract` : isJpy ? "JPY pair" : "standard pair";
  return `pip_size = ${pipSize} (${kind})`;
}

/** How many units so many lots are, as a line of a formula. */
export const unitsLine = (lots: number, { contractSize }: Instrument): string =>
  `units = ${plainFigure(lots, 2)} lots × ${grouped(contractSize)} = ${grouped(lots * contractSize)}`;
