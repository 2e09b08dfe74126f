/** Does one piece of a run. What fails is noted and holds up nothing else. */
export async function attempt<T>(work: () => Promise<T>): Promise<T | null> {
  try {
    return await work();
  } catch (error) {
    console.error("[engine]", error instanceof Error ? error.message : error);
    return null;
  }
}
