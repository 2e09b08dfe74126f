import { setTimeout as wait } from "node:timers/promises";
import type { Backend } from "../backend";
import { Turns } from "../turns";

/** Accounts at which strangers guess from ever new places, with those who wait for their try. */
const besieged = new Map<string, Turns>();

/**
 * One try a second, of each household in turn: guessing is slow, and the owner gets in all the same, also from a network
 * where they have never been.
 */
export async function awaitTry({ shared }: Backend, email: string): Promise<void> {
  const turns = besieged.get(email) ?? new Turns(1);
  besieged.set(email, turns);
  const next = shared.limit("passwords one by one", 1, 1);
  await turns.take(async () => {
    while (!(await next.allows(email))) await wait(250);
  });
  if (turns.isIdle) besieged.delete(email);
}
