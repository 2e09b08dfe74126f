import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";

const ringFor = 1500;

interface Place {
  /** The uppermost message in sight, and how far below the upper edge it stands. */
  id: string;
  top: number;
}

function placeOf(area: HTMLElement): Place | null {
  const rows = area.querySelectorAll<HTMLElement>("[data-message]");
  const edge = area.getBoundingClientRect().top;
  let [from, to] = [0, rows.length - 1];
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((rows[middle]?.getBoundingClientRect().bottom ?? 0) > edge) to = middle;
    else from = middle + 1;
  }
  const row = rows[from];
  return row ? { id: row.dataset.message ?? "", top: row.getBoundingClientRect().top - edge } : null;
}

const rowOf = (area: HTMLElement | null, id: string) =>
  area?.querySelector<HTMLElement>(`[data-message="${CSS.escape(id)}"]`) ?? null;

/** In pixels. Browsers round how far they have scrolled, so somebody this near the end is at the end. */
const atEnd = 4;

const distanceFromEnd = (area: HTMLElement) => area.scrollHeight - area.scrollTop - area.clientHeight;

interface ThreadEnd {
  lastId: string;
  /**
   * Whether to scroll to a new last message. `before` and `after` tell how far the end of the thread lay below the
   * visible part without it, and lies there with it.
   */
  follows: (before: number, after: number) => boolean;
}

/**
 * Opens a thread at its newest message, and follows it while the reader stays near. Whoever is at the end stays there
 * when the thread gets less room or its lines get higher; whoever reads further up keeps the lines they are reading,
 * whatever comes above or below them. Returns a function that scrolls to a given message.
 */
export function useThreadScroll(
  scrollArea: RefObject<HTMLElement | null>,
  { lastId, follows }: ThreadEnd,
): (id: string) => void {
  const seen = useRef<string>(undefined);
  const place = useRef<Place>(null);
  const below = useRef(0);

  useEffect(() => {
    const area = scrollArea.current;
    if (!area) return;
    let top = area.scrollTop;
    const note = () => {
      // The lines may have grown since the thread was scrolled to its end. Only somebody who scrolls up has left the
      // end.
      if (below.current < atEnd && area.scrollTop >= top) area.scrollTop = area.scrollHeight;
      top = area.scrollTop;
      place.current = placeOf(area);
      below.current = distanceFromEnd(area);
    };
    let height = area.clientHeight;
    // When the thread gets less room, the browser first reports a scroll, and the end seems to have been left. The
    // observer below deals with that.
    const noteScroll = () => {
      if (area.clientHeight === height) note();
    };
    area.addEventListener("scroll", noteScroll, { passive: true });
    // A composer that grows or a keyboard that opens takes room from the thread.
    const watch = new ResizeObserver(() => {
      height = area.clientHeight;
      if (below.current < atEnd) area.scrollTop = area.scrollHeight;
      note();
    });
    watch.observe(area);
    return () => {
      area.removeEventListener("scroll", noteScroll);
      watch.disconnect();
    };
  }, [scrollArea]);

  // Runs after every render, since any line may have changed its height.
  useLayoutEffect(() => {
    const area = scrollArea.current;
    if (!area) return;
    const isFirst = seen.current === undefined;
    const isNew = seen.current !== lastId;
    seen.current = lastId;
    if (isFirst || (isNew ? follows(below.current, distanceFromEnd(area)) : below.current < atEnd)) {
      area.scrollTop = area.scrollHeight;
    } else if (place.current) {
      const row = rowOf(area, place.current.id);
      const moved = row ? row.getBoundingClientRect().top - area.getBoundingClientRect().top - place.current.top : 0;
      if (moved) area.scrollTop += moved;
    }
    place.current = placeOf(area);
    below.current = distanceFromEnd(area);
  });

  return (id) => {
    const row = rowOf(scrollArea.current, id);
    if (!row) return;
    row.scrollIntoView({ block: "center", behavior: "smooth" });
    row.dataset.found = "";
    setTimeout(() => delete row.dataset.found, ringFor);
  };
}
