export interface PageOf {
  /** Counted from 1, and never behind the last one. */
  page: number;
  /** At least one. */
  pages: number;
  /** The place of its first and its last row among all, counted from 1: `rows.slice(first - 1, last)`. */
  first: number;
  last: number;
}

/** Where a page of a list stands that may have become shorter since it was opened. */
export function pageOf(page: number, size: number, total: number): PageOf {
  const pages = Math.max(1, Math.ceil(total / size));
  const shown = Math.min(Math.max(1, page), pages);
  return { page: shown, pages, first: (shown - 1) * size + 1, last: Math.min(shown * size, total) };
}

/** The five pages around the current one, fewer if there aren't as many. */
export function pagesAround(page: number, pages: number): number[] {
  const first = Math.max(1, Math.min(page - 2, pages - 4));
  return Array.from({ length: Math.min(5, pages) }, (_, at) => first + at);
}
