/*
 * Checks in which order `Turns` lets waiting work begin, and how much of it at once. Work is
 * queued under the asker that `inNameOf` sets, and names are noted as pieces end. With a single
 * place, that order is also the order of the turns. Durations matter, since each full 10 ms of
 * work counts as a further turn.
 */
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { expect, it } from "vitest";
import { type Asker, inNameOf, inOwnTurn, Turns } from "./turns";

/** Has each asker's work done and gives back in which order it ended. */
async function orderOf(turns: Turns, all: [asker: Asker, name: string, milliseconds: number][]): Promise<string> {
  const ended: string[] = [];
  const work = (name: string, milliseconds: number) => async () => {
    if (milliseconds) await wait(milliseconds);
    ended.push(name);
  };
  await Promise.all(all.map(([asker, name, length]) => inNameOf(asker, () => turns.take(work(name, length)))));
  return ended.join("");
}

const thief: Asker = ["10.0.0.1", "thief"];
const reader: Asker = ["10.0.0.2", "reader"];

it("keeps many light requests waiting for one heavy one at the most", async () => {
  // The first heavy one costs about 16 turns: 1 when it begins and 15 for its 150 ms. Ten light
  // ones bring the reader to 10 only, so all of them go before the second.
  const heavy = Array.from({ length: 3 }, () => [thief, "H", 150] as [Asker, string, number]);
  const light = Array.from({ length: 10 }, () => [reader, "l", 0] as [Asker, string, number]);
  expect(await orderOf(new Turns(1), [...heavy, ...light])).toBe("HllllllllllHH");
});

it("counts what keeps the process busy outside of the database", async () => {
  const turns = new Turns(1);
  const ended: string[] = [];
  const read = () => {
    // Blocks the thread rather than waiting. 50 ms make 6 turns, still more than the five light
    // ones.
    for (const end = performance.now() + 50; performance.now() < end; );
    ended.push("H");
  };
  // `inOwnTurn` finds the turns through the third argument; without it, the work would run at
  // once.
  const long = Array.from({ length: 3 }, () => inNameOf(thief, () => inOwnTurn(read), turns));
  const light = Array.from({ length: 5 }, () => inNameOf(reader, () => turns.take(async () => ended.push("l"))));
  await Promise.all([...long, ...light]);
  expect(ended.join("")).toBe("HlllllHH");
});

it("hears of whoever comes while the work of many connections keeps the whole process busy", async () => {
  const turns = new Turns(1);
  const server = createServer((request, reply) => {
    const isLight = request.url === "/light";
    const work = async () => {
      for (const end = performance.now() + (isLight ? 0 : 20); performance.now() < end; );
      reply.end();
    };
    void inNameOf(isLight ? reader : thief, () => turns.take(work));
  }).listen(0, "127.0.0.1");
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  const ended: string[] = [];
  // The light request is sent last, so it is read early only if breaks come between the heavy
  // ones.
  const asked = [...Array.from({ length: 20 }, () => "heavy"), "light"].map(async (name) => {
    await (await fetch(`http://127.0.0.1:${port}/${name}`)).text();
    ended.push(name);
  });
  await Promise.all(asked);
  server.close();
  expect(ended.indexOf("light")).toBeLessThan(5);
});

it("has a network's people take turns, too", async () => {
  // Same network as the thief, so only the persons' own turns decide.
  const neighbour: Asker = ["10.0.0.1", "neighbour"];
  expect(
    await orderOf(new Turns(1), [
      [thief, "H", 50],
      [thief, "H", 50],
      [neighbour, "n", 0],
      [neighbour, "n", 0],
    ]),
  ).toBe("HnnH");
});

it("leaves room for whoever comes, however many one network asks for, and uses it all for many", async () => {
  const turns = new Turns(8);
  let [now, most] = [0, 0];
  const work = async () => {
    most = Math.max(most, ++now);
    await wait(5);
    now -= 1;
  };
  const take = (network: string) => inNameOf([network, network], () => turns.take(work));
  await Promise.all(Array.from({ length: 30 }, () => take("one")));
  // One person stops at 3 of 8 places: 5 are free then, and 3 is not below half of that.
  expect(most).toBeLessThan(5);
  await Promise.all(Array.from({ length: 30 }, (_, at) => take(`network ${at}`)));
  expect(most).toBe(8);
});

it("gives a turn that failed to the next", async () => {
  const turns = new Turns(1);
  // With one place, a failure that kept it would leave the next waiting forever.
  await expect(turns.take(() => Promise.reject(new Error("lost")))).rejects.toThrow("lost");
  expect(await turns.take(async () => "next")).toBe("next");
});
