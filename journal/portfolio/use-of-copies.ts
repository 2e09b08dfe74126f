import { type QueryKey, type UseQueryOptions, useQuery } from "@tanstack/react-query";
import { copiedSignals } from "../copied-signals";

/** Runs a read about tracked signals. For somebody who tracks none it is empty without a request. */
export function useOfCopies<Row, Key extends QueryKey>(
  userId: string,
  read: UseQueryOptions<Row[], Error, Row[], Key>,
) {
  const copies = useQuery(copiedSignals(userId));
  const hasCopies = copies.data !== undefined && copies.data.length > 0;
  const rows = useQuery({ ...read, enabled: hasCopies });
  return hasCopies ? rows : { data: copies.data && [], error: copies.error, refetch: copies.refetch };
}
