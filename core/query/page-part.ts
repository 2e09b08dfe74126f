import { queryOptions } from "@tanstack/react-query";

/**
 * A part of a page whose script only some users need. It is fetched like a row, so that the page is shown once it is
 * there; what a page can do without at first is `late`.
 */
export const pagePart = <Part>(name: string, load: () => Promise<Part>) =>
  queryOptions({
    queryKey: ["page-part", name],
    meta: { shows: [] },
    queryFn: load,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  });
