import { type RefCallback, useCallback, useState } from "react";

/** Few enough to be drawn between two pictures of a scrolling page. */
export const lot = 10;
/** How far from the screen a lot is drawn, in pixels. */
const ahead = 1500;

/** Neighbouring rows, without the last, that are either drawn or stand for room. */
export interface Stretch {
  from: number;
  to: number;
  isDrawn: boolean;
}

/** Draws the lots from `from` on, without `to`. */
type Draw = (from: number, to: number) => void;

interface LotsOptions {
  /** What the rows were chosen by. Another choice is drawn from its beginning. */
  choice?: string;
  /** How many lots are drawn without anybody coming near. */
  atFirst?: number;
}

const lots = (from: number, to: number) => Array.from({ length: to - from }, (_, at) => from + at);

/**
 * Which of the thousands of rows that a list may have are drawn: the lots that somebody comes near to, and those that
 * were drawn once, with whatever was typed into them.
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

/** For the `ref` of the element that keeps room for the rows between: draws those that somebody comes near to. */
export function useRoom<Room extends HTMLElement>(from: number, to: number, draw: Draw): RefCallback<Room> {
  return useCallback(
    (room: Room) => {
      const look: IntersectionObserverCallback = (changes) => {
        // A busy page hears of several changes at once; only the last still holds.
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
