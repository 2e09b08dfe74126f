interface Read<Data> {
  data: Data | undefined;
  error: unknown;
  refetch: () => unknown;
}

/** Several reads as one, for what makes no sense with a part of them. Trying again repeats those that failed. */
export function together<All extends object>(reads: { [Name in keyof All]: Read<All[Name]> }): Read<All> {
  const entries = Object.entries<Read<unknown>>(reads);
  const missing = entries.map(([, read]) => read).filter(({ data }) => data === undefined);
  const failed = missing.filter(({ error }) => error);
  return {
    data: missing.length > 0 ? undefined : (Object.fromEntries(entries.map(([name, { data }]) => [name, data])) as All),
    error: failed[0]?.error ?? null,
    refetch: () => {
      for (const read of failed) void read.refetch();
    },
  };
}
