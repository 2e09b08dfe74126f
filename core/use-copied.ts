import { useEffect, useState } from "react";

const shownFor = 2000;

/** True for two seconds after each call of the function. */
export function useCopied(): [copied: boolean, markCopied: () => void] {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopies(0), shownFor);
    return () => clearTimeout(timer);
  }, [copies]);
  return [copies > 0, () => setCopies((count) => count + 1)];
}
