import { useSyncExternalStore } from "react";
import { readStored, store } from "~/core/storage";

/** The stored fields, with defaults for those that are missing. A text that can't be read counts as empty. */
function recordFrom<Fields extends object>(text: string | null, defaults: Fields): Fields {
  try {
    const stored: unknown = JSON.parse(text ?? "null");
    return typeof stored === "object" ? { ...defaults, ...stored } : defaults;
  } catch {
    return defaults;
  }
}

/** A record of settings that is kept on the device. All places on the page and all tabs share it. */
export function storedRecord<Fields extends object>(key: string, defaults: Fields) {
  let record = defaults;
  let seen: string | null = null;
  const listeners = new Set<() => void>();

  function current(): Fields {
    const text = readStored(key);
    if (text !== seen) {
      seen = text;
      record = recordFrom(text, defaults);
    }
    return record;
  }
  function change(fields: Partial<Fields>): void {
    const next = { ...current(), ...fields };
    const text = JSON.stringify(next);
    if (text === seen) return;
    record = next;
    store(key, text);
    // If storing has failed, the old text is still there. Remembering it here keeps the new record for this page.
    seen = readStored(key);
    for (const changed of listeners) changed();
  }
  function subscribe(changed: () => void): () => void {
    listeners.add(changed);
    window.addEventListener("storage", changed);
    return () => {
      listeners.delete(changed);
      window.removeEventListener("storage", changed);
    };
  }
  return { current, change, useRecord: () => useSyncExternalStore(subscribe, current, () => defaults) };
}
