import { pipSize, quoteCurrency } from "~/signals/instrument";
import { inThousands } from "~/ui/format/counts";
import { roundedDown, sizeText, tooSmall } from "~/ui/format/sizes";

/** People trade only a few units of an expensive instrument, or less than one. So small numbers keep two digits. */
function unitsText(units: number): string | null {
  if (units >= 1000) return inThousands(roundedDown(units, -2));
  const twoDigits = units < 10 ? Math.min(1 - Math.floor(Math.log10(units)), 4) : 0;
  return sizeText(units, twoDigits, 0);
}

/** The smallest trade in currencies: a hundredth of a lot. */
const microLot = 1000;

/** The size of a trade as its owner reads it, or in a few words why there is none. */
export function sizeOrReason(asset: string, size: number | null): { size?: string; reason?: string } {
  if (size === null) {
    const currency = quoteCurrency(asset);
    return { reason: `No size: ${currency ? `the price of ${currency}` : `the currency of ${asset}`} isn't known` };
  }
  const units = roundedDown(size, 4);
  const text = pipSize(asset) && units < microLot ? null : unitsText(units);
  return text ? { size: text } : { reason: tooSmall };
}
