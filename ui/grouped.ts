/** A count as people read it: 12,480. */
export const grouped = (count: number): string => count.toLocaleString("en-US");
