import type { Caller } from "../database";

/** The two people of a typing channel; every other channel is open, since its rows have rules of their own. */
function typingPair(channel: string): string[] | null {
  const [kind, ...people] = channel.split(":");
  return kind === "dm-typing" ? people : null;
}

export function mayJoin(channel: string, caller: Caller): boolean {
  const pair = typingPair(channel);
  return !pair || (pair.length === 2 && pair.includes(caller.claims.sub ?? ""));
}

/** In a typing channel everybody speaks for themselves only. */
export function maySend(channel: string, caller: Caller, payload: unknown): boolean {
  const sender = (payload as { senderId?: unknown } | null)?.senderId;
  return mayJoin(channel, caller) && (!typingPair(channel) || sender === caller.claims.sub);
}
