import { useEffect, useState } from "react";

/** The current moment, second by second. None at first: the page was built at another one. */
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
