import { useEffect, useState } from "react";

/** What was typed last, once nothing has changed for a while. */
export function useSettledValue<T>(value: T, pause = 250): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), pause);
    return () => clearTimeout(timer);
  }, [value, pause]);
  return settled;
}
