import { Channels, type Member } from "./channels";

interface Introduction {
  topic: string;
  member: string;
  key: string;
  user?: string;
  presence: Member["presence"];
}

/** What one backend tells the others: a broadcast, or what a page says about itself. */
export type Said = { topic: string; event: string; payload: unknown } | Introduction;

/** Somebody on a page of another backend, which alone writes to it. */
interface Guest extends Member {
  home: number;
}

/** Channels whose people are on the pages of several backends. */
export class SharedChannels extends Channels {
  private readonly guests = new Map<string, Guest>();
  private others: number[] = [];

  constructor(private readonly say: (said: Said) => void) {
    super();
  }

  override broadcast(topic: string, event: string, payload: unknown, sender?: Member): void {
    super.broadcast(topic, event, payload, sender);
    this.tellOthers({ topic, event, payload });
  }

  override track(member: Member, facts: Record<string, unknown> | null): void {
    super.track(member, facts);
    this.introduce(member);
  }

  override leave(member: Member): void {
    const isKnown = this.has(member) && member.presence;
    super.leave(member);
    if (isKnown) this.introduce({ ...member, presence: null });
  }

  /** Takes in what another backend has said. */
  hear(said: Said, home: number): void {
    if ("event" in said) super.broadcast(said.topic, said.event, said.payload);
    else this.receive(said, home);
  }

  /** These are the other backends now: the people of one that has ended are gone, and a new one hears who is here. */
  meet(others: number[]): void {
    for (const guest of this.guests.values()) if (!others.includes(guest.home)) this.dismiss(guest);
    const isNew = others.some((one) => !this.others.includes(one));
    this.others = others;
    if (!isNew) return;
    for (const member of this.all()) if (member.presence && !this.guests.has(member.id)) this.introduce(member);
  }

  private receive({ topic, member: id, key, user, presence }: Introduction, home: number): void {
    const known = this.guests.get(id);
    if (known && !presence) this.dismiss(known);
    if (!presence || known?.presence?.phx_ref === presence.phx_ref) return;
    const guest: Guest = known ?? {
      id,
      home,
      topic,
      joinRef: null,
      caller: { role: "anon", claims: { sub: user } },
      household: "",
      bindings: [],
      hearsItself: false,
      followsPresence: false,
      presenceKey: key,
      presence: null,
      send: () => {},
      close: () => {},
      cutOff: () => {},
    };
    this.guests.set(id, guest);
    this.join(guest);
    this.show(guest, presence);
  }

  private dismiss(guest: Guest): void {
    this.guests.delete(guest.id);
    super.leave(guest);
  }

  private tellOthers(said: Said): void {
    if (this.others.length > 0) this.say(said);
  }

  private introduce({ id, topic, presenceKey, caller, presence }: Member): void {
    this.tellOthers({ topic, member: id, key: presenceKey, user: caller.claims.sub, presence });
  }
}
