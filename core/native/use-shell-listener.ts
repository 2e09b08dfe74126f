import { useEffect, useEffectEvent } from "react";

export interface Handle {
  remove: () => unknown;
}

/** A plug-in that can't remove its listener changes nothing for the page. */
export async function removeQuietly(handle: Handle | undefined): Promise<void> {
  try {
    await handle?.remove();
  } catch {
    // the listener stays
  }
}

/** Keeps a plug-in's listener until the end. Plug-ins answer late: a listener that arrives afterwards goes at once. */
export async function listenUntil(ended: AbortSignal, registration: Promise<Handle>): Promise<void> {
  const handle = await registration;
  const remove = () => void removeQuietly(handle);
  if (ended.aborted) remove();
  else ended.addEventListener("abort", remove, { once: true });
}

/**
 * Listens to the phone shell while mounted. `listen` loads the plug-in by itself, so that a plain browser never does.
 * A shell that lacks the plug-in is a plain page.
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
