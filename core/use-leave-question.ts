import { useEffect, useState } from "react";

type Answer = (leaves: boolean) => void;

let ask: ((answer: Answer) => void) | null = null;

/** Whether the user has to be asked before another page is opened. */
export const isLeavingAsked = (): boolean => ask !== null;

/** Asks, and waits for the answer. */
export const mayLeave = (): Promise<boolean> =>
  new Promise((resolve) => {
    if (ask) ask(resolve);
    else resolve(true);
  });

/**
 * While `isNeeded`, opening another page of the site waits until the function that this gives is called with the user's
 * answer. It is null as long as nobody wants to leave.
 */
export function useLeaveQuestion(isNeeded: boolean): Answer | null {
  const [answer, setAnswer] = useState<Answer | null>(null);
  useEffect(() => {
    if (!isNeeded) return;
    let leave: Answer = () => {};
    ask = (resolve) => {
      leave = (leaves) => {
        setAnswer(null);
        resolve(leaves);
      };
      setAnswer(() => leave);
    };
    return () => {
      ask = null;
      // The question is no longer needed, so a user who was being asked can leave.
      leave(true);
    };
  }, [isNeeded]);
  return answer;
}
