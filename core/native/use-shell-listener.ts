import { useEffect, useEffectEvent } from "react";

interface Handle {
  remove: () => Promise<void>;
}

/**
 * Registers a listener of a plug-in while mounted. `register` loads the plug-in, so the handle can arrive after the
 * component has gone: it is then removed at once. A shell without the plug-in is a plain page.
 */
export function useShellListener(active: () => boolean, register: () => Promise<Handle>): void {
  const isActive = useEffectEvent(active);
  const start = useEffectEvent(register);
  useEffect(() => {
    if (!isActive()) return;
    let mounted = true;
    let handle: Handle | undefined;
    const remove = (one: Handle | undefined) => void one?.remove().catch(() => {});
    start().then(
      (registered) => {
        if (mounted) handle = registered;
        else remove(registered);
      },
      () => {},
    );
    return () => {
      mounted = false;
      remove(handle);
    };
  }, []);
}
