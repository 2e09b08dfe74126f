import { useEffect, useState } from "react";

type LateParts = typeof import("./late-parts");

const patience = 3000;

let parts: LateParts | null = null;
let coming: Promise<LateParts> | undefined;

/** Without them nobody gets to the menus or signs out, so a lost connection only delays them. */
const fetchParts = (): Promise<LateParts> =>
  import("./late-parts").catch(() => new Promise((resolve) => setTimeout(resolve, patience)).then(fetchParts));

/** The frame's menus and dialogs; null until their script is there. */
export function useLateParts(): LateParts | null {
  const [loaded, setLoaded] = useState(parts);
  useEffect(() => {
    if (loaded) return;
    coming ??= fetchParts();
    void coming.then((module) => {
      parts = module;
      setLoaded(module);
    });
  }, [loaded]);
  return loaded;
}
