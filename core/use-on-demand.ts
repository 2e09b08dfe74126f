import { type ComponentType, useCallback, useState } from "react";

/**
 * A component whose script is fetched only once it is asked for; null until it is there. A failed load changes
 * nothing, and the next request tries again. `load` must stay the same function.
 */
export function useOnDemand<Props>(
  load: () => Promise<ComponentType<Props>>,
): [component: ComponentType<Props> | null, request: () => void] {
  const [component, setComponent] = useState<ComponentType<Props> | null>(null);
  const request = useCallback(() => {
    load().then(
      (loaded) => setComponent(() => loaded),
      () => {},
    );
  }, [load]);
  return [component, request];
}
