import { randomUUID } from "node:crypto";
import type { Caller } from "../database";
import type { Binding } from "./bindings";
import { toAll, writeFrame } from "./frames";

/** One join of one socket. A page that reopens a channel has a new one before the old one is gone. */
export interface Member {
  id: string;
  topic: string;
  joinRef: string | null;
  /** Its token may have run out since the join. */
  caller: Caller;
  /** The network that its page is in. */
  household: string;
  bindings: Binding[];
  hearsItself: boolean;
  followsPresence: boolean;
  presenceKey: string;
  /** What the page tells the others about itself, or null. */
  presence: ({ phx_ref: string } & Record<string, unknown>) | null;
  send(text: string): void;
  /** Closes the channel from this side, which its page is told. */
  close(): void;
  /** Ends the page's connection: it has missed something, comes back and reads anew. */
  cutOff(): void;
}

/** Whom something is counted for: somebody who has signed in, or all visitors of a network. */
export const personOf = ({ caller, household }: Pick<Member, "caller" | "household">): string =>
  caller.claims.sub ?? household;

type Presences = Record<string, { metas: object[] }>;

function presencesOf(members: Iterable<Pick<Member, "presenceKey" | "presence">>): Presences {
  const all: Presences = {};
  for (const { presenceKey, presence } of members) {
    if (!presence) continue;
    all[presenceKey] ??= { metas: [] };
    all[presenceKey].metas.push(presence);
  }
  return all;
}

/** Milliseconds for which news of people who come and go is gathered: one message tells of all of them. */
const together = 50;

/** Who is in which channel, and what they tell each other there. */
export class Channels {
  private readonly topics = new Map<string, Set<Member>>();
  /** By topic, the members who have come, changed or gone since the last message, with what it said of them. */
  private readonly moved = new Map<string, Map<Member, Member["presence"]>>();
  /** Hears of each topic in which somebody has come or gone. */
  onPresence: (topic: string) => void = () => {};

  join(member: Member): void {
    const members = this.topics.get(member.topic) ?? new Set();
    this.topics.set(member.topic, members.add(member));
    if (!member.followsPresence) return;
    const { joinRef, topic } = member;
    const payload = presencesOf(this.in(topic));
    member.send(writeFrame({ joinRef, ref: null, topic, event: "presence_state", payload }));
  }

  leave(member: Member): void {
    const members = this.topics.get(member.topic);
    if (!members?.delete(member)) return;
    if (members.size === 0) this.topics.delete(member.topic);
    if (member.presence) this.tellLater(member, member.presence);
  }

  has(member: Member): boolean {
    return this.topics.get(member.topic)?.has(member) ?? false;
  }

  all(): Member[] {
    return [...this.topics.values()].flatMap((members) => [...members]);
  }

  broadcast(topic: string, event: string, payload: unknown, sender?: Member): void {
    const text = writeFrame({ ...toAll, topic, event: "broadcast", payload: { type: "broadcast", event, payload } });
    for (const member of this.in(topic)) {
      if (member !== sender || member.hearsItself) member.send(text);
    }
  }

  /** Sets or, with null, takes back what the page tells about itself. */
  track(member: Member, facts: Record<string, unknown> | null): void {
    this.show(member, facts && { ...facts, phx_ref: randomUUID() });
  }

  protected show(member: Member, presence: Member["presence"]): void {
    const before = member.presence;
    member.presence = presence;
    this.tellLater(member, before);
  }

  /** How many users tell the others in a topic about themselves. */
  people(topic: string): number {
    const present = this.in(topic).filter(({ presence }) => presence);
    return new Set(present.flatMap(({ caller }) => caller.claims.sub ?? [])).size;
  }

  private in(topic: string): Member[] {
    return [...(this.topics.get(topic) ?? [])];
  }

  private tellLater(member: Member, before: Member["presence"]): void {
    const { topic } = member;
    this.onPresence(topic);
    const moved = this.moved.get(topic) ?? new Map<Member, Member["presence"]>();
    if (!moved.has(member)) moved.set(member, before);
    if (this.moved.has(topic)) return;
    this.moved.set(topic, moved);
    setTimeout(() => this.tellMoved(topic, moved), together).unref();
  }

  private tellMoved(topic: string, moved: Map<Member, Member["presence"]>): void {
    this.moved.delete(topic);
    const joins = presencesOf([...moved.keys()].filter((member) => this.has(member)));
    const leaves = presencesOf([...moved].map(([{ presenceKey }, presence]) => ({ presenceKey, presence })));
    const text = writeFrame({ ...toAll, topic, event: "presence_diff", payload: { joins, leaves } });
    for (const member of this.in(topic)) if (member.followsPresence) member.send(text);
  }
}
