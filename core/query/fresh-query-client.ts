import { type InvalidateOptions, type InvalidateQueryFilters, QueryClient } from "@tanstack/react-query";

/**
 * The package keeps the answer of a query's very first read, also when its rows changed while it was under way. This one
 * reads once more then.
 */
export class FreshQueryClient extends QueryClient {
  override async invalidateQueries(filters: InvalidateQueryFilters = {}, options?: InvalidateOptions): Promise<void> {
    const first = this.getQueryCache()
      .findAll({ ...filters, fetchStatus: "fetching" })
      .filter(({ state }) => state.data === undefined);
    const again = ({ queryKey }: { queryKey: readonly unknown[] }) =>
      super.invalidateQueries({ queryKey, exact: true, refetchType: filters.refetchType }, options);
    for (const query of first) {
      query.fetch().then(
        () => again(query),
        () => {}, // it is read anew in any case
      );
    }
    await super.invalidateQueries(filters, options);
  }
}
