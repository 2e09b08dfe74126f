import { type RefCallback, useCallback, useState } from "react";

/** Rows are drawn in lots of so many, few enough not to make a scrolling page stutter. */
export const lot = 10;
/** How far from the screen a lot is drawn, in pixels. */
const ahead = 1500;

/** The rows from `from` up to `to`, without `to` itself, that are either all drawn or all missing. */
export interface Stretch {
  from: number;
  to: number;
  isDrawn: boolean;
}

/** Draws the lots from `from` up to `to`, without `to` itself. */
type Draw = (from: number, to: number) => void;

interface LotsOptions {
  /** Names the filters by which the rows were chosen. When it changes, the list is drawn from its beginning again. */
  choice?: string;
  /** How many lots are drawn from the start. */
  atFirst?: number;
}

const lots = (from: number, to: number) => Array.from({ length: to - from }, (_, at) => from + at);

/**
 * Decides which rows of a long list are drawn: the lots that somebody comes near to, and those that were drawn before,
 * since something may have been typed into them.
 */
export function useLots(rows: number, { choice, atFirst = 1 }: LotsOptions) {
  const [drawn, setDrawn] = useState<ReadonlySet<number>>(() => new Set(lots(0, atFirst)));
  const [drawnChoice, setDrawnChoice] = useState(choice);
  if (drawnChoice !== choice) {
    setDrawnChoice(choice);
    setDrawn(new Set(lots(0, atFirst)));
  }
  const draw = useCallback<Draw>((from, to) => setDrawn((earlier) => new Set([...earlier, ...lots(from, to)])), []);
  const stretches: Stretch[] = [];
  for (let at = 0; at * lot < rows; at++) {
    const isDrawn = drawn.has(at);
    const last = stretches.at(-1);
    const to = Math.min((at + 1) * lot, rows);
    if (last?.isDrawn === isDrawn) last.to = to;
    else stretches.push({ from: at * lot, to, isDrawn });
  }
  return { stretches, draw };
}

/** For the `ref` of an element that keeps room for missing rows: draws those of them that somebody comes near to. */
export function useRoom<Room extends HTMLElement>(from: number, to: number, draw: Draw): RefCallback<Room> {
  return useCallback(
    (room: Room) => {
      const look: IntersectionObserverCallback = (changes) => {
        // A busy page is told of several changes at once, and only the last one still holds.
        const seen = changes.at(-1);
        if (!seen?.isIntersecting) return;
        const { intersectionRect: near, boundingClientRect: whole } = seen;
        const first = from / lot;
        const end = Math.ceil(to / lot);
        const lotAt = (y: number) => first + Math.floor(((y - whole.top) / whole.height) * (end - first));
        draw(Math.min(lotAt(near.top), end - 1), Math.min(lotAt(near.bottom) + 1, end));
      };
      const observer = new IntersectionObserver(look, { rootMargin: `${ahead}px 0px` });
      observer.observe(room);
      return () => observer.disconnect();
    },
    [from, to, draw],
  );
}
