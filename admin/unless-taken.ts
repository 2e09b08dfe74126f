/** When something that has to be unique exists already, the user reads `words` instead of the database's error. */
export const unlessTaken = <T>(write: Promise<T>, words: string): Promise<T> =>
  write.catch((error) => {
    throw error.code === "23505" ? new Error(words) : error;
  });
