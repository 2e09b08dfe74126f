import { useState } from "react";

/** What was changed on the page and not saved yet, laid over what is stored. */
export function useChanges<Fields extends object>(stored: Fields) {
  const [changes, setChanges] = useState<Partial<Fields>>({});
  return {
    changes,
    values: { ...stored, ...changes },
    hasChanges: Object.keys(changes).length > 0,
    change: (fields: Partial<Fields>) => setChanges((earlier) => ({ ...earlier, ...fields })),
    /** Ends the changes that have been saved. What was changed again meanwhile stays. */
    settle: (saved: Partial<Fields>) => setChanges((now) => without(now, saved)),
    drop: () => setChanges({}),
  };
}

const without = <Fields extends object>(changes: Partial<Fields>, saved: Partial<Fields>): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(changes).filter(([name, value]) => value !== saved[name as keyof Fields]),
  ) as Partial<Fields>;
