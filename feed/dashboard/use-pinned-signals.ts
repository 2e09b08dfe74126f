/*
 * Keeps the pinned identifiers in state and writes the whole set to storage at each toggle.
 */
import { useState } from "react";
import { readStored, store } from "~/core/storage";

const key = "vn-pinned-signals";

function readPins(): ReadonlySet<string> {
  try {
    const stored: unknown = JSON.parse(readStored(key) ?? "[]");
    return new Set(Array.isArray(stored) ? stored : []);
  } catch {
    // Text that isn't JSON counts as no pins, like a missing entry or a value that isn't an array.
    return new Set();
  }
}

/** The signals that the user has pinned on this device. */
export function usePinnedSignals(): [pinned: ReadonlySet<string>, togglePin: (id: string) => void] {
  const [pinned, setPinned] = useState(readPins);
  const togglePin = (id: string) => {
    const next = new Set(pinned);
    // delete returns false for an identifier that wasn't there, which is then added.
    if (!next.delete(id)) next.add(id);
    setPinned(next);
    store(key, JSON.stringify([...next]));
  };
  return [pinned, togglePin];
}
