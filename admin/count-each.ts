import { countOf } from "~/core/backend/rows";

type Count = Parameters<typeof countOf>[0];

/**
 * The counts of a row of figures. One that fails is null, and no reason to hide the others. Only without a single answer
 * does the whole read fail.
 */
export async function countEach<Name extends string>(
  requests: Record<Name, () => Count>,
  /** One after the other, which adds no load to a platform in trouble. */
  inTurn = false,
): Promise<Record<Name, number | null>> {
  const names = Object.keys(requests) as Name[];
  const counts = {} as Record<Name, number | null>;
  const failures: unknown[] = [];
  const count = async (name: Name) => {
    const ask = () => countOf(requests[name]());
    // The cache repeats only a read that failed as a whole.
    counts[name] = await ask()
      .catch(ask)
      .catch((error) => {
        failures.push(error);
        return null;
      });
  };
  if (inTurn) for (const name of names) await count(name);
  else await Promise.all(names.map(count));
  if (failures.length === names.length) throw failures[0];
  return counts;
}
