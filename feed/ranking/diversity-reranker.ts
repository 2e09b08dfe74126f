/*
 * Mixes providers of lower performance into the head of a list that is already sorted by score. It
 * compares performances to find who is low, promotes low entries from the tail, and demotes as
 * many high ones, so the head keeps its length.
 */
import type { RankableSignal, RankedSignal } from "./rankable-signal";

const headSize = 20;

const performanceOf = ({ signal }: RankedSignal): number => signal.provider_performance_score ?? 50;

const byScore = (a: RankedSignal, b: RankedSignal): number => b.score - a.score;

const byProvider = ({ signal: a }: RankedSignal, { signal: b }: RankedSignal): number =>
  a.provider_id < b.provider_id ? -1 : a.provider_id > b.provider_id ? 1 : 0;

/** Keeps a fifth of the first twenty places for providers below the top fifth, so that newcomers are seen at all. */
export class DiversityReranker {
  /** Takes and returns entries in the order of their scores. */
  static apply<Signal extends RankableSignal>(entries: RankedSignal<Signal>[]): RankedSignal<Signal>[] {
    const head = entries.slice(0, headSize);
    const tail = entries.slice(headSize);
    if (tail.length === 0) return entries;

    const performances = entries.map(performanceOf).sort((a, b) => b - a);
    // Of 25 entries the fifth best performance is the cut. Entries equal to it aren't low, so
    // equal performances change nothing.
    const cut = performances[Math.max(1, Math.floor(entries.length / 5)) - 1] ?? 0;
    const isLow = (entry: RankedSignal) => performanceOf(entry) < cut;
    const high = head.filter((entry) => !isLow(entry));
    const low = head.filter(isLow);

    const missing = Math.max(0, Math.ceil(head.length / 5) - low.length);
    // The provider's identifier decides who rises, not the score.
    const promoted = tail.filter(isLow).sort(byProvider).slice(0, missing);
    if (promoted.length === 0) return entries;

    const demoted = new Set([...high].sort((a, b) => a.score - b.score).slice(0, promoted.length));
    const risen = new Set(promoted);
    const first = [...high.filter((entry) => !demoted.has(entry)), ...low, ...promoted];
    const second = [...high.filter((entry) => demoted.has(entry)), ...tail.filter((entry) => !risen.has(entry))];
    // Each part is sorted by itself, since one sort over both would undo the exchange.
    return [...first.sort(byScore), ...second.sort(byScore)];
  }
}
