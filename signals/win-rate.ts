import { plainPercent } from "~/ui/format/percent";

/** How many of the closed signals have won, alike on every page: "71.1%". */
export const winRateText = (percent: number | null | undefined): string => plainPercent(percent ?? null, 1);
