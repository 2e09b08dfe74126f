import { pageLanguage } from "./language";

const digits = new Intl.NumberFormat(pageLanguage);

/** A count as people read it: 12,480. */
export const grouped = (count: number): string => digits.format(count);

/** "1 group", "12,480 groups" */
export const counted = (count: number, thing: string, several = `${thing}s`): string =>
  `${grouped(count)} ${count === 1 ? thing : several}`;

/** A count for places with little room: 12.3K. */
export const inThousands = (count: number): string => `${(count / 1000).toFixed(1)}K`;
