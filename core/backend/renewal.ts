import { answerOf } from "./answer-of";
import { storedSession } from "./session-store";

const pause = 5000;

/** Called once a renewal has found no answer. */
const waiting = new Set<() => void>();
let isOutOfReach = false;

/** Resolves as soon as it is known that no session can be renewed now. */
export const outOfReach = () =>
  new Promise<void>((resolve) => {
    if (isOutOfReach) resolve();
    else waiting.add(resolve);
  });

function foundNoAnswer(): void {
  isOutOfReach = true;
  for (const resolve of waiting) resolve();
  waiting.clear();
}

const nextChance = () =>
  new Promise<void>((resolve) => {
    const go = () => {
      clearTimeout(timer);
      window.removeEventListener("online", go);
      resolve();
    };
    const timer = setTimeout(go, pause);
    window.addEventListener("online", go);
  });

/**
 * Sends the renewal of a session until the backend answers. The client package would give up after half a minute, take
 * its user for a visitor, and not try again for another minute.
 */
export const renew: typeof fetch = async (address, request) => {
  const begunWith = storedSession()?.refresh_token;
  for (;;) {
    try {
      return await answerOf(address, request);
    } catch {
      foundNoAnswer();
    }
    await nextChance();
    isOutOfReach = false;
    // Another tab has renewed the session, or the user has signed out. Sending the old refresh token now would end the
    // session.
    if (storedSession()?.refresh_token !== begunWith) return Response.json(storedSession() ?? {});
  }
};
