/** Some things are there once. Whoever types one that is taken reads so in plain words. */
export const unlessTaken = <T>(write: Promise<T>, words: string): Promise<T> =>
  write.catch((error) => {
    throw error.code === "23505" ? new Error(words) : error;
  });
