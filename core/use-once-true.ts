import { useState } from "react";

/** Stays true once `isTrue` was. A page that was shown then stays, while reads that have failed are repeated. */
export function useOnceTrue(isTrue: boolean): boolean {
  const [wasTrue, setWasTrue] = useState(isTrue);
  if (isTrue && !wasTrue) setWasTrue(true);
  return isTrue || wasTrue;
}
