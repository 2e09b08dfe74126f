import { useEffect, useState } from "react";

/** The value, once it hasn't changed for `pause` milliseconds. */
export function useSettledValue<T>(value: T, pause = 250): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), pause);
    return () => clearTimeout(timer);
  }, [value, pause]);
  return settled;
}
