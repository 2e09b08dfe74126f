import { useEffect, useState } from "react";

/** True for a while after each call of the function. */
export function useCopied(shownFor = 2000): [copied: boolean, markCopied: () => void] {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopies(0), shownFor);
    return () => clearTimeout(timer);
  }, [copies, shownFor]);
  return [copies > 0, () => setCopies((count) => count + 1)];
}
