import { useEffect, useEffectEvent } from "react";

export interface Handle {
  remove: () => unknown;
}

/** Removes a plug-in's listener. A failure is ignored, since it changes nothing for the page. */
export async function removeQuietly(handle: Handle | undefined): Promise<void> {
  try {
    await handle?.remove();
  } catch {
    // the listener stays
  }
}

/** Removes a plug-in's listener at the end, and at once if the plug-in has registered it only after the end. */
export async function listenUntil(ended: AbortSignal, registration: Promise<Handle>): Promise<void> {
  const handle = await registration;
  const remove = () => void removeQuietly(handle);
  if (ended.aborted) remove();
  else ended.addEventListener("abort", remove, { once: true });
}

/**
 * Listens to the phone shell while mounted. `listen` imports the plug-in itself, so that browsers never load it. A
 * shell without the plug-in is treated like a browser.
 */
export function useShellListener(
  active: () => boolean,
  listen: (ended: AbortSignal) => Promise<void>,
  failed: (error: unknown) => void = () => {},
): void {
  const start = useEffectEvent((ended: AbortSignal) => {
    if (active()) listen(ended).catch(failed);
  });
  useEffect(() => {
    const life = new AbortController();
    start(life.signal);
    return () => life.abort();
  }, []);
}
