import { useEffect, useState } from "react";

type LateParts = typeof import("./late-parts");

let parts: LateParts | null = null;

/** The shell's menus and dialogs; null until their script is there. */
export function useLateParts(): LateParts | null {
  const [loaded, setLoaded] = useState(parts);
  useEffect(() => {
    if (loaded) return;
    import("./late-parts").then(
      (module) => {
        parts = module;
        setLoaded(module);
      },
      () => {},
    );
  }, [loaded]);
  return loaded;
}
