import { setTimeout as wait } from "node:timers/promises";
import { expect, it } from "vitest";
import { repeat } from "./repeat";

it("leaves others their turn while there is more to do, and ends with the piece that is being done", async () => {
  let done = 0;
  const stop = repeat(1, async () => {
    done += 1;
    return done < 200_000;
  });
  await wait(5);
  expect(done).toBeLessThan(200_000);
  await stop();
  const last = done;
  await wait(5);
  expect(done).toBe(last);
});
