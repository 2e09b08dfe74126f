import { useEffect, useState } from "react";
import { currentTime } from "~/ui/clock";

/** The current time, which moves on every second. */
export function useNow(): number {
  const [now, setNow] = useState(currentTime);
  useEffect(() => {
    const clock = setInterval(() => setNow(currentTime()), 1000);
    return () => clearInterval(clock);
  }, []);
  return now;
}
