type Reads = Record<string, () => Promise<unknown>>;

/**
 * Several reads whose figures stand beside each other. One that fails is null, and no reason to hide the others. Only
 * without a single answer does the whole fail.
 */
export async function readEach<All extends Reads>(
  reads: All,
  /** One after the other, which adds no load to a platform in trouble. */
  inTurn = false,
): Promise<{ [Name in keyof All]: Awaited<ReturnType<All[Name]>> | null }> {
  const answers: Record<string, unknown> = {};
  const failures: unknown[] = [];
  const ask = async ([name, read]: [string, () => Promise<unknown>]) => {
    // The cache repeats only a read that failed as a whole.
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
