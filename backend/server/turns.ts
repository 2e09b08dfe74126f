import { AsyncLocalStorage } from "node:async_hooks";

/** In whose name something is done: a household's network, and a person in it. */
export type Asker = readonly [network: string, person: string];

interface Errand {
  asker: Asker;
  /** Those in which it is done. */
  turns?: Turns;
}

const errands = new AsyncLocalStorage<Errand>();
const backendItself: Asker = ["", ""];

export const askerNow = (): Asker => errands.getStore()?.asker ?? backendItself;

/** Whatever `work` has to wait for, it waits for in their line. */
export const inNameOf = <T>(asker: Asker, work: () => T, turns?: Turns): T => errands.run({ asker, turns }, work);

/** For what serves everybody, though somebody's request has set it off. */
export const forEverybody = <T>(work: () => T): T => inNameOf(backendItself, work);

/**
 * For what keeps the whole process busy outside of the database: it counts as if it were done there. Never call it inside a
 * transaction, which has the turn already.
 */
export async function inOwnTurn<T>(work: () => T): Promise<T> {
  const turns = errands.getStore()?.turns;
  return turns ? turns.take(async () => work()) : work();
}

/**
 * Milliseconds for which a turn counts as one, so that a hiccup of the machine costs nobody much. While turns follow each
 * other at once for longer than that, nothing else is heard of.
 */
const lengthOfTurn = 10;

/** What somebody has had, and those who share it. */
class Share {
  private readonly within = new Map<string, Share>();
  underWay = 0;
  turns = 0;
  /** How long the last one took. */
  last = 0;
  /** What they had had whose turn came last: who comes later begins there, and can't have saved up turns. */
  private reached = 0;

  of(name: string): Share {
    const share = this.within.get(name) ?? new Share();
    this.within.set(name, share);
    share.turns = Math.max(share.turns, this.reached);
    return share;
  }

  begin(share: Share): void {
    this.reached = Math.max(this.reached, share.turns);
    share.turns += 1;
  }
}

interface Line {
  network: Share;
  person: Share;
  waiting: (() => void)[];
}

/** So often in a row nobody new must have come: Node takes one connection at each look, and what it asks at the next. */
const quietLooks = 3;

/** Of the long turn to come: an answer is packed by other threads before it leaves. */
const quietShare = 1 / 20;

/** However many come. */
const longestBreak = 50;

/**
 * Something of which there is little, such as connections to the database. Whoever has had the least of it comes next: first
 * among the networks, then among the people in that one. So many light requests wait for one heavy one at the most.
 * A network has no more places than it leaves free, a person half as many, so that whoever comes finds one.
 */
export class Turns {
  private all = new Share();
  private readonly lines = new Map<Share, Line>();
  private lastBreak = 0;
  private hasAnswered = false;
  private isPaused = false;
  private hasNewcomer = false;

  constructor(private readonly places: number) {}

  get isIdle(): boolean {
    return this.all.underWay === 0 && this.lines.size === 0;
  }

  async take<T>(work: () => Promise<T>): Promise<T> {
    const [network, person] = askerNow();
    const shares = [this.all, this.all.of(network), this.all.of(network).of(person)] as const;
    await new Promise<void>((begin) => {
      this.queue(shares, begin);
      this.next();
    });
    const begun = performance.now();
    try {
      return await work();
    } finally {
      const length = performance.now() - begun;
      for (const share of shares) {
        share.underWay -= 1;
        share.turns += Math.floor(length / lengthOfTurn);
        share.last = length;
      }
      this.hasAnswered = true;
      this.next();
    }
  }

  private queue([, network, person]: readonly [Share, Share, Share], begin: () => void): void {
    const line = this.lines.get(person) ?? { network, person, waiting: [] };
    this.lines.set(person, line);
    line.waiting.push(begin);
    this.hasNewcomer = true;
  }

  /** Begins whatever has a place. */
  private next(): void {
    while (!this.isPaused) {
      const line = this.choose();
      if (!line) break;
      const isLong = line.person.last > lengthOfTurn;
      if (performance.now() - this.lastBreak > lengthOfTurn || (isLong && this.hasAnswered)) {
        this.pause(line.person.last * quietShare);
        return;
      }
      const { network, person, waiting } = line;
      for (const share of [this.all, network, person]) share.underWay += 1;
      this.all.begin(network);
      network.begin(person);
      const begin = waiting.shift();
      if (waiting.length === 0) this.lines.delete(person);
      begin?.();
    }
    if (this.isIdle) this.all = new Share(); // nobody is kept waiting by what was
  }

  private choose(): Line | undefined {
    const free = this.places - this.all.underWay;
    let next: Line | undefined;
    for (const line of this.lines.values()) {
      const { network, person } = line;
      if (network.underWay >= free || person.underWay >= free / 2) continue;
      const later = next && (network.turns - next.network.turns || person.turns - next.person.turns);
      if (later === undefined || later < 0) next = line;
    }
    return next;
  }

  /** The embedded database keeps the process busy. Only in a break do answers leave, and is it known who else has come. */
  private pause(shortest: number): void {
    this.isPaused = true;
    const began = performance.now();
    let quiet = 0;
    const look = () => {
      quiet = this.hasNewcomer ? 0 : quiet + 1;
      this.hasNewcomer = false;
      const length = performance.now() - began;
      if ((quiet < quietLooks || length < shortest) && length < longestBreak) {
        setImmediate(look);
        return;
      }
      this.isPaused = false;
      this.lastBreak = performance.now();
      this.hasAnswered = false;
      this.next();
    };
    setImmediate(look);
  }
}
