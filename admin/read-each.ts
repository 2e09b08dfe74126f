type Reads = Record<string, () => Promise<unknown>>;

/**
 * Several reads whose figures are shown together. One that fails gives null and doesn't hide the others. Only if all of
 * them fail does the whole.
 */
export async function readEach<All extends Reads>(
  reads: All,
  /** Whether to read one after the other, which adds no load to a platform in trouble. */
  inTurn = false,
): Promise<{ [Name in keyof All]: Awaited<ReturnType<All[Name]>> | null }> {
  const answers: Record<string, unknown> = {};
  const failures: unknown[] = [];
  const ask = async ([name, read]: [string, () => Promise<unknown>]) => {
    // Each read gets a second try here, since the cache only repeats the whole.
    answers[name] = await read()
      .catch(read)
      .catch((error) => {
        failures.push(error);
        return null;
      });
  };
  const all = Object.entries(reads);
  if (inTurn) for (const one of all) await ask(one);
  else await Promise.all(all.map(ask));
  if (failures.length === all.length) throw failures[0];
  return answers as Awaited<ReturnType<typeof readEach<All>>>;
}
