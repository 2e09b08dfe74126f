import { plainFigure } from "~/tools/calculator/figures";
import { grouped } from "~/ui/format/counts";
import type { Instrument } from "./instruments";

/** "1.00 lot of EUR/USD" */
export const positionName = (lots: number, { label }: Instrument): string =>
  `${plainFigure(lots, 2)} ${lots === 1 ? "lot" : "lots"} of ${label}`;

/** A line of a formula that explains the size of a pip. */
export function pipSizeLine({ label, isJpy, pipSize, hasOwnContract }: Instrument): string {
  const kind = hasOwnContract ? `${label} contract` : isJpy ? "JPY pair" : "standard pair";
  return `pip_size = ${pipSize} (${kind})`;
}

/** A line of a formula that turns lots into units. */
export const unitsLine = (lots: number, { contractSize }: Instrument): string =>
  `units = ${plainFigure(lots, 2)} lots × ${grouped(contractSize)} = ${grouped(lots * contractSize)}`;
