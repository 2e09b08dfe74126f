import { AsyncLocalStorage } from "node:async_hooks";

/** In whose name something is done: a household's network, and a person in it. */
export type Asker = readonly [network: string, person: string];

interface Errand {
  asker: Asker;
  /** The turns of the database, in which long work outside of it takes its place, too. */
  turns?: Turns;
}

const errands = new AsyncLocalStorage<Errand>();
const backendItself: Asker = ["", ""];

export const askerNow = (): Asker => errands.getStore()?.asker ?? backendItself;

/** Whatever `work` waits for, it waits for as this asker. */
export const inNameOf = <T>(asker: Asker, work: () => T, turns?: Turns): T => errands.run({ asker, turns }, work);

/** For work that serves everybody, though a single request has set it off. */
export const forEverybody = <T>(work: () => T): T => inNameOf(backendItself, work);

/**
 * For work that keeps the whole process busy without the database: it takes a turn as if it were done there. Never call
 * it inside a transaction, which holds a turn already.
 */
export async function inOwnTurn<T>(work: () => T): Promise<T> {
  const turns = errands.getStore()?.turns;
  return turns ? turns.take(async () => work()) : work();
}

/**
 * Milliseconds that count as one turn, so that a hiccup of the machine costs nobody much. After as long without a break
 * the process looks for new requests.
 */
const lengthOfTurn = 10;

/** How many turns somebody has had. The share of a network holds those of its people. */
class Share {
  private readonly within = new Map<string, Share>();
  underWay = 0;
  turns = 0;
  /** How long the last one took. */
  last = 0;
  /**
   * The turns of whoever was served last. Newcomers begin with as many: from zero they would be served alone until they
   * had caught up.
   */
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

/**
 * A break ends after so many looks without a new request. Node takes a connection at one look and reads its request at
 * the next.
 */
const quietLooks = 3;

/**
 * A break before a long turn lasts at least this part of it, in which other threads pack the answers that are ready.
 */
const quietShare = 1 / 20;

/** Milliseconds after which a break ends, however many new requests come. */
const longestBreak = 50;

/**
 * Shares something scarce, such as connections to the database. The next turn goes to the network that has had the
 * fewest, and there to the person who has, so that a light request waits for one heavy one at the most. A network never
 * takes more places than it leaves free, and a person half as many, so that a newcomer always finds one.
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
    if (this.isIdle) this.all = new Share(); // with nobody waiting, everybody begins anew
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

  /**
   * Stops for a moment. The embedded database runs in this process: while it works, no answer leaves and no new request
   * is read.
   */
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
