import { setTimeout as wait } from "node:timers/promises";
import { attacks } from "./crowd/attacks";
import { ask, endBackend, reader } from "./crowd/backend";
import { openAll } from "./crowd/windows";

/** Sends reads as somebody else while `work` runs, and returns how long the slowest took, in milliseconds. */
async function longestBeside(work: Promise<unknown>): Promise<{ longest: number; reads: number }> {
  let isOver = false;
  void work.finally(() => {
    isOver = true;
  });
  let [longest, reads] = [0, 0];
  while (!isOver) {
    const began = performance.now();
    const { status } = await ask("/rest/v1/signals?select=id,asset,direction&limit=20", {
      token: reader,
      from: "10.0.0.2",
    });
    if (status !== 200) throw new Error(`A light read was refused with ${status}`);
    longest = Math.max(longest, performance.now() - began);
    reads += 1;
    await wait(20);
  }
  await work;
  return { longest: Math.round(longest), reads };
}

/**
 * `node scripts/run.mjs crowd` tries everything by which one person could keep others waiting, and prints how long
 * somebody else's light read took meanwhile. It also times a hundred ordinary people at once. DATABASE_URL, the address
 * of an empty database, lets it try a database server.
 */
const found = [];
let honest: Awaited<ReturnType<typeof openAll>>;
try {
  await openAll(); // warms up the caches, as they are on a usual day
  honest = await openAll();
  for (const [what, prepare, run] of attacks) {
    await prepare();
    const began = performance.now();
    const { longest, reads } = await longestBeside(run());
    found.push({
      meanwhile: what,
      "lasted (s)": Number(((performance.now() - began) / 1000).toFixed(1)),
      reads,
      "longest read (ms)": longest,
    });
    console.log(found.at(-1));
  }
} finally {
  await endBackend();
}
console.table([honest]);
console.table(found);
