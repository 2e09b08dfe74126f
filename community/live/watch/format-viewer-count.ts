/** A count where there is little room: 12.3K. */
export const formatViewerCount = (count: number): string =>
  count >= 1000 ? `${(count / 1000).toFixed(1)}K` : String(count);
