import type { JsonWebKey } from "node:crypto";
import { Refusal } from "../http";

type Key = JsonWebKey & { kid?: string };

const hour = 3_600_000;
/** Google may have changed its keys since they were read; made-up names must not make us ask each time. */
const minute = 60_000;

let latest = { address: "", at: 0, keys: [] as Key[] };

async function keysAt(address: string, name: string): Promise<Key[]> {
  const age = address === latest.address ? Date.now() - latest.at : Number.POSITIVE_INFINITY;
  const isKnown = latest.keys.some(({ kid }) => kid === name);
  if (age < (isKnown ? hour : minute)) return latest.keys;
  const answer = await fetch(address, { signal: AbortSignal.timeout(5000) }).catch(() => null);
  if (!answer?.ok) throw new Refusal(503, "Google can't be asked right now. Please try again.", "unexpected_failure");
  const { keys } = await answer.json();
  latest = { address, at: Date.now(), keys };
  return keys;
}

/** The key of that name, in a set that was given as it is or by its address. */
export async function googleKey(setOrAddress: string, name: string): Promise<Key | undefined> {
  const isAddress = /^https?:/.test(setOrAddress);
  const keys: Key[] = isAddress ? await keysAt(setOrAddress, name) : JSON.parse(setOrAddress).keys;
  return keys.find(({ kid }) => kid === name);
}
