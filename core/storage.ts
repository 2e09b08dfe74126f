type Kind = "local" | "session";

const area = (kind: Kind): Storage => (kind === "local" ? window.localStorage : window.sessionStorage);

/** Storage can be blocked or full. A failure counts as nothing stored. */
export function readStored(key: string, kind: Kind = "local"): string | null {
  try {
    return area(kind).getItem(key);
  } catch {
    return null;
  }
}

export function store(key: string, value: string, kind: Kind = "local"): void {
  try {
    area(kind).setItem(key, value);
  } catch {
    // the choice then holds for this page only
  }
}

export function forget(key: string, kind: Kind = "local"): void {
  try {
    area(kind).removeItem(key);
  } catch {
    // nothing was stored
  }
}

export function storedKeys(kind: Kind = "local"): string[] {
  try {
    return Object.keys(area(kind));
  } catch {
    return [];
  }
}
