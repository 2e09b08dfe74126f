import { useEffect, useState } from "react";

/** The current time, updated every second. It is undefined at first, since the page was built at another time. */
export function useClock(): Date | undefined {
  const [now, setNow] = useState<Date>();
  useEffect(() => {
    const tick = () => setNow(new Date());
    tick();
    const clock = setInterval(tick, 1000);
    return () => clearInterval(clock);
  }, []);
  return now;
}
