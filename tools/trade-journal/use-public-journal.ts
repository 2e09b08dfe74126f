import { useCallback, useEffect, useState } from "react";
import { say } from "~/core/say";
import type { PublicJournalTrade } from "./journal-trade";
import { type JournalChange, journalKey, openJournal } from "./stored-journal";

function openWithWarning() {
  let hasWarned = false;
  return openJournal(() => {
    if (!hasWarned) {
      say("error", "Your browser can't store your trades", {
        description: "Its storage is full or blocked. Export them as CSV before you leave this page.",
        duration: 10_000,
      });
    }
    hasWarned = true;
  });
}

interface ShownJournal {
  trades: PublicJournalTrade[];
  /** When the list was read or changed. Undefined before that: the page is built without a browser. */
  at?: number;
}

/** The browser's trades, also as another open page changes them. */
export function usePublicJournal() {
  const [journal] = useState(openWithWarning);
  const [shown, setShown] = useState<ShownJournal>({ trades: [] });

  useEffect(() => {
    const read = () => setShown({ trades: journal.read(), at: Date.now() });
    read();
    const follow = ({ key }: StorageEvent) => {
      // Without a key everything was cleared.
      if (key === journalKey || key === null) read();
    };
    window.addEventListener("storage", follow);
    return () => window.removeEventListener("storage", follow);
  }, [journal]);

  const change = useCallback(
    (step: JournalChange) => setShown({ trades: journal.change(step), at: Date.now() }),
    [journal],
  );
  return { ...shown, change };
}
