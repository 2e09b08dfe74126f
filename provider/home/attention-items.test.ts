/*
 * Checks which findings become attention items, and with what wording and count.
 */
import { expect, it } from "vitest";
import { attentionItems } from "./attention-items";

const signals = (...assets: string[]) => assets.map((asset) => ({ asset }));
const results = (...list: string[]) => list.map((result) => ({ result }));
/**
 * Nothing to report in any field. Each case overrides one finding, so exactly one item is expected
 * and the other three must drop out.
 */
const calm = { pending: [], stale: [], newFollowers: 0, closed: [] };

// Three assets are listed in full, and a fourth turns the rest into "…". The streak case has a win
// behind three losses, which doesn't matter, since only the latest three count.
it.each([
  [{ pending: signals("A") }, ["1 signal near entry", "Awaiting trigger — A", 1]],
  [{ pending: signals("A", "B", "C") }, ["3 signals near entry", "Awaiting trigger — A, B, C", 3]],
  [{ stale: signals("A", "B", "C", "D") }, ["4 signals active > 48h", "Consider closing or updating — A, B, C…", 4]],
  [
    { newFollowers: 1 },
    ["1 new follower this week", "Welcome them with a broadcast or check your audience growth.", 1],
  ],
  [
    { closed: results("loss", "loss", "loss", "win") },
    ["3 losses in a row", "Review your strategy and market conditions. Your followers see this too.", 3],
  ],
])("makes of %j: %j", (findings, item) => {
  const items = attentionItems({ ...calm, ...findings });
  expect(items.map(({ title, description, count }) => [title, description, count])).toEqual([item]);
});

// Two losses are too few. In the second list a break-even lies among the latest three, so the
// older loss behind it can't complete a streak.
it.each([[results("loss", "loss")], [results("loss", "loss", "break_even", "loss")]])(
  "sees no streak in %j",
  (closed) => expect(attentionItems({ ...calm, closed })).toEqual([]),
);
