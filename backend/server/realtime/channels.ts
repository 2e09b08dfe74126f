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
  bindings: Binding[];
  hearsItself: boolean;
  followsPresence: boolean;
  presenceKey: string;
  /** What the page tells the others about itself, or null. */
  presence: ({ phx_ref: string } & Record<string, unknown>) | null;
  send(text: string): void;
  /** Closes the channel from this side, which its page is told. */
  close(): void;
}

type Presences = Record<string, { metas: object[] }>;

function presencesOf(members: Iterable<Member>): Presences {
  const all: Presences = {};
  for (const { presenceKey, presence } of members) {
    if (!presence) continue;
    all[presenceKey] ??= { metas: [] };
    all[presenceKey].metas.push(presence);
  }
  return all;
}

/** Who is in which channel, and what they tell each other there. */
export class Channels {
  private readonly members = new Set<Member>();
  /** Hears of each topic in which somebody has come or gone. */
  onPresence: (topic: string) => void = () => {};

  join(member: Member): void {
    this.members.add(member);
    if (member.followsPresence) this.tell(member, "presence_state", presencesOf(this.in(member.topic)));
  }

  leave(member: Member): void {
    if (this.members.delete(member) && member.presence) this.tellPresence(member, {}, presencesOf([member]));
  }

  has(member: Member): boolean {
    return this.members.has(member);
  }

  all(): Member[] {
    return [...this.members];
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
    const before = presencesOf([member]);
    member.presence = presence;
    this.tellPresence(member, presencesOf([member]), before);
  }

  /** How many users tell the others in a topic about themselves. */
  people(topic: string): number {
    const present = this.in(topic).filter(({ presence }) => presence);
    return new Set(present.flatMap(({ caller }) => caller.claims.sub ?? [])).size;
  }

  private in(topic: string): Member[] {
    return this.all().filter((member) => member.topic === topic);
  }

  private tellPresence({ topic }: Member, joins: Presences, leaves: Presences): void {
    this.onPresence(topic);
    for (const member of this.in(topic)) {
      if (member.followsPresence) this.tell(member, "presence_diff", { joins, leaves });
    }
  }

  private tell(member: Member, event: string, payload: unknown): void {
    member.send(writeFrame({ joinRef: member.joinRef, ref: null, topic: member.topic, event, payload }));
  }
}
