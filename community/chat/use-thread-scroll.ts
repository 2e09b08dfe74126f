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

/** The browser rounds where it has scrolled to. */
const atEnd = 4;

const distanceFromEnd = (area: HTMLElement) => area.scrollHeight - area.scrollTop - area.clientHeight;

interface ThreadEnd {
  lastId: string;
  /** Whether a new last message comes into sight, by how far the end was and is below the screen. */
  follows: (before: number, after: number) => boolean;
}

/**
 * Opens a thread at its newest message, and follows it while the reader stays near. Whoever is at the end stays there
 * when the thread gets less room or its lines get higher; whoever reads further up keeps the lines they are reading,
 * whatever comes above or below them. Gives the way to a message further up.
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
      // Lines can grow between a drawing and its scroll. Only who moves up leaves the end.
      if (below.current < atEnd && area.scrollTop >= top) area.scrollTop = area.scrollHeight;
      top = area.scrollTop;
      place.current = placeOf(area);
      below.current = distanceFromEnd(area);
    };
    let height = area.clientHeight;
    // Of a scroll and a change of room in one moment the browser tells the scroll first, when the end is out of sight.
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

  // After every drawing: what has changed its height may stand anywhere.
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
