/**
 * A change whose answer got lost has most often been made. `lookUp` gives what then stands there, or null: nobody is told
 * of a failure, and decides a second time, when all went well.
 */
export const unlessDone = <T>(change: Promise<T>, lookUp: () => Promise<T | null>): Promise<T> =>
  change.catch(async (error) => {
    const done = error.code ? null : await lookUp().catch(() => null);
    if (done === null) throw error;
    return done;
  });
