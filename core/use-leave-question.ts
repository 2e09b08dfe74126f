import { useEffect, useState } from "react";

type Answer = (leaves: boolean) => void;

let ask: ((answer: Answer) => void) | null = null;

/** Whether somebody has to be asked before the page turns to another one. */
export const isLeavingAsked = (): boolean => ask !== null;

/** Asks, and waits for the answer. */
export const mayLeave = (): Promise<boolean> =>
  new Promise((resolve) => {
    if (ask) ask(resolve);
    else resolve(true);
  });

/** While it is needed, leaving for another page of the site waits for an answer: null as long as nobody wants to leave. */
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
      // Nothing is lost any more.
      leave(true);
    };
  }, [isNeeded]);
  return answer;
}
