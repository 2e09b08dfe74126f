/*
 * Feeds `countEach` with made-up counts, at once and in turn: a failed one becomes null beside the
 * others, but when all fail the whole call rejects.
 */
import { expect, it } from "vitest";
import { countEach } from "./count-each";

const answer = (count: number) => async () => ({ count, error: null });
const failure = async () => ({ count: null, error: new Error("Busy") });

it("one count that fails hides none of the others, and the second attempt can bring it", async () => {
  let attempts = 0;
  const second = () => (attempts++ === 0 ? failure() : answer(7)());
  for (const inTurn of [false, true]) {
    // Without this the second round would get 7 straight away.
    attempts = 0;
    const counts = countEach({ users: answer(0), banned: failure, signals: second }, inTurn);
    expect(await counts).toEqual({ users: 0, banned: null, signals: 7 });
  }
  await expect(countEach({ users: failure, banned: failure })).rejects.toThrow("Busy");
});
