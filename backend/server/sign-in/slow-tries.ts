import { setTimeout as wait } from "node:timers/promises";
import type { Backend } from "../backend";
import { Turns } from "../turns";

/** Accounts with too many wrong passwords from new places, and the turns of those who wait for their next try. */
const besieged = new Map<string, Turns>();

/**
 * Lets one try a second pass, from each household in turn. So guessing is slow, and the owner still gets in, also from
 * a network where they have never been.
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
