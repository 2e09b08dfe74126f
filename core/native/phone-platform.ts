import { isNativeApp, shellPlatform } from "./shell";

const attempts = 15;
const pause = 200;

/** Asks the phone shell for some three seconds until it has an answer, since it may still be starting. */
export async function patiently<T>(ask: () => T | Promise<T>, ended?: AbortSignal): Promise<T | null> {
  for (let attempt = 0; attempt < attempts && !ended?.aborted; attempt++) {
    const answer = await Promise.resolve()
      .then(ask)
      .catch(() => null);
    if (answer) return answer;
    await new Promise((done) => setTimeout(done, pause));
  }
  return null;
}

/** The phone's platform, or null on a page that isn't the app. */
export const phonePlatform = (ended?: AbortSignal): Promise<string | null> =>
  patiently(() => (isNativeApp() ? shellPlatform("android") : null), ended);
