import { countOf } from "~/core/backend/rows";
import { readEach } from "./read-each";

type Count = Parameters<typeof countOf>[0];

/** Counts several things at once. A count that fails is null. */
export function countEach<Name extends string>(
  requests: Record<Name, () => Count>,
  inTurn = false,
): Promise<Record<Name, number | null>> {
  const counts = Object.entries<() => Count>(requests).map(([name, request]) => [name, () => countOf(request())]);
  return readEach(Object.fromEntries(counts) as Record<Name, () => Promise<number>>, inTurn);
}
