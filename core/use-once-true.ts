import { useState } from "react";

/** Whether something has been true: what couldn't be read is asked for again, and must not take the page away. */
export function useOnceTrue(isTrue: boolean): boolean {
  const [wasTrue, setWasTrue] = useState(isTrue);
  if (isTrue && !wasTrue) setWasTrue(true);
  return isTrue || wasTrue;
}
