import { setImmediate as sameMoment } from "node:timers/promises";
import { type Database, DatabaseUnusable, type Row } from "./database";
import { locks, type PostgresServer } from "./postgres-server";
import { type Change, changeColumns } from "./realtime/change";
import { type Said, SharedChannels } from "./realtime/shared-channels";
import { nobodyWatches } from "./realtime/viewers";
import { repeat } from "./repeat";
import { digestOf } from "./secrets";
import { Link } from "./server-link";
import type { Limit, Listener, Shared, Stop } from "./shared";
import { forEverybody } from "./turns";

const fiveSeconds = 5000;

/** How often somebody has tried something. An unlogged table is faster, and empty after a crash of the server. */
const triesTable = `
  create schema if not exists backend;
  create unlogged table if not exists backend.tries (who text primary key, tries integer not null, until timestamptz not null)`;

const countTries = `
  insert into backend.tries as t values ($1, $2, now() + $3 * interval '1 second')
  on conflict (who) do update set
    tries = case when t.until > now() then t.tries else 0 end + excluded.tries,
    until = case when t.until > now() then t.until else excluded.until end
  returning tries`;

/** All backends that serve, by the lock that each of them holds. */
const whoServes = `
  select pid from pg_locks where locktype = 'advisory' and objid = ${locks.serving} and mode = 'ShareLock' and granted
    and database = (select oid from pg_database where datname = current_database())`;

/** Backends read a change from the log within a moment. One that was stuck for minutes has lost its pages anyway. */
const tidyUp = `
  with heard as (delete from feed.log where at < now() - interval '5 minutes')
  delete from backend.tries where until < now()`;

const waitedInVain = "55P03";

/**
 * Cuts a text for notifications, which carry 8,000 bytes each, and a letter takes up to four. Each piece begins with
 * the number of those that follow.
 */
function inPieces(text: string): string[] {
  const pieces = text.match(/.{1,1900}/gsu) ?? [];
  return pieces.map((piece, at) => `${pieces.length - at - 1} ${piece}`);
}

/** Ends this backend where another version has changed the tables: it would write what is wrong there. */
function endWithDatabase(error: Error): void {
  console.error("[backends]", error.message);
  if (error instanceof DatabaseUnusable) process.exit(1);
}

/** Several backends on one PostgreSQL server. */
export class ThroughDatabase implements Shared {
  readonly channels = new SharedChannels((said) => {
    this.unsaid.push(JSON.stringify(said)); // turned into JSON here, so that the caller gets the error if it can't be
    void forEverybody(() => this.speak());
  });
  private listener: Listener = { changed: () => {}, cutOff: () => {} };
  private link: Link | null = null;
  private looking: Promise<void> = Promise.resolve();
  private isOver = false;
  /** The log's numbers of changes that wait to be taken. */
  private changes: string[] = [];
  private unsaid: string[] = [];
  private isSpeaking = false;
  private halfHeard = "";
  /** Starts what one backend does for all. */
  private start: (() => Stop) | null = null;
  /** Ends that. It is set in the one backend that does it. */
  private stop: Stop | null = null;
  private stopped: Promise<void> = Promise.resolve();

  constructor(
    private readonly db: Database,
    private readonly server: PostgresServer,
  ) {}

  limit(name: string, most: number, seconds: number): Limit {
    /** A digest tells nobody who was where. */
    const keyOf = (who: string) => digestOf(JSON.stringify([name, who]));
    return {
      allows: async (who, tries = 1) => {
        const [count] = await this.ask(countTries, [keyOf(who), tries, seconds]);
        return count?.tries <= most;
      },
      forget: async (who) => {
        await this.ask("delete from backend.tries where who = $1", [keyOf(who)]);
      },
    };
  }

  async takeChanges(most: number): Promise<Change[]> {
    await sameMoment(); // waits for all notifications of one transaction, which arrive together
    const heard = this.changes.slice(0, most);
    if (heard.length === 0) return [];
    const changes = await this.db.service((sql) =>
      sql<Change>(`select ${changeColumns} from feed.log where id = any (($1::text)::bigint[]) order by id`, [
        `{${heard}}`,
      ]),
    );
    this.changes = this.changes.slice(heard.length);
    return changes;
  }

  async enter(listener: Listener): Promise<Stop> {
    this.listener = listener;
    await this.look();
    const stopLooking = repeat(fiveSeconds, () => this.look().catch(endWithDatabase));
    return async () => {
      this.isOver = true;
      await stopLooking();
      await this.looking;
      // Tells the others, which would notice only at their next look.
      await this.ask("select pg_advisory_unlock_all(), pg_notify('backends', '')").catch(() => {});
      await this.link?.close();
    };
  }

  async follow(start: () => Stop): Promise<Stop> {
    this.start = start;
    await this.look();
    return async () => {
      this.start = null;
      await this.looking;
      await this.rest();
    };
  }

  private async ask(statement: string, values?: unknown[]): Promise<Row[]> {
    if (!this.link) throw new Error("The database is out of reach");
    return this.link.ask(statement, values);
  }

  /** Looks who else is there and what is to be done, once at a time. */
  private look(): Promise<void> {
    const look = this.looking.then(() => this.lookAround());
    this.looking = look.catch(() => {});
    return look;
  }

  private async lookAround(): Promise<void> {
    if (this.isOver) return;
    if (!this.link) {
      this.channels.meet([]);
      this.link = await this.connect();
      this.listener.cutOff();
      await this.ask("notify backends");
    }
    const all = await this.ask(whoServes);
    this.channels.meet(all.map(({ pid }) => pid).filter((pid) => pid !== this.link?.id));
    if (this.start && !this.stop) {
      await this.stopped;
      const [lock] = await this.ask(`select pg_try_advisory_lock(${locks.following}) as "isFree"`);
      if (lock?.isFree && this.link) this.stop = this.start?.() ?? null;
    }
    if (this.stop) await this.ask(tidyUp);
  }

  /**
   * Opens the connection to the others, and takes the lock that all serving backends share. An update needs that lock
   * for itself. Whoever gets it alone is the first backend, and tidies up.
   */
  private async connect(): Promise<Link> {
    this.halfHeard = "";
    const link = await Link.open(this.server.url, {
      heard: (...what) => this.hear(...what),
      lost: () => {
        void this.rest(); // somebody else does it now
        if (!this.link) return;
        this.link = null;
        void this.look().catch(() => {});
      },
    });
    try {
      await link.ask("listen feed");
      await link.ask("listen backends");
      const [lock] = await link.ask(`select pg_try_advisory_lock(${locks.serving}) as "isFirst"`);
      if (lock?.isFirst) {
        await link.ask(triesTable);
        await this.db.service((sql) => sql(nobodyWatches));
      }
      await link.ask(`select pg_advisory_lock_shared(${locks.serving})`).catch((error) => {
        if (error.code !== waitedInVain) throw error;
        throw new DatabaseUnusable("a backend of another version has it for itself. Stop that one first.", error);
      });
      if (lock?.isFirst) await link.ask(`select pg_advisory_unlock(${locks.serving})`);
      const { madeBy } = this.server;
      if (madeBy && (await link.ask("select digest from backend.statements"))[0]?.digest !== madeBy) {
        throw new DatabaseUnusable("a backend of another version has just changed its tables.");
      }
      return link;
    } catch (error) {
      await link.close();
      throw error;
    }
  }

  private hear(channel: string, payload: string, from: number): void {
    if (channel === "feed") {
      this.changes.push(payload);
      this.listener.changed();
    } else if (from === this.link?.id) return;
    else if (payload === "") void this.look().catch(() => {});
    else {
      const [, left, piece] = /^(\d+) (.*)$/s.exec(payload) ?? [];
      this.halfHeard += piece;
      if (left !== "0") return;
      const whole = this.halfHeard;
      this.halfHeard = "";
      const said: Said[] = JSON.parse(whole);
      for (const one of said) this.channels.hear(one, from);
    }
  }

  /** Tells the other backends what was said here. Whatever is said meanwhile goes out together afterwards. */
  private async speak(): Promise<void> {
    if (this.isSpeaking) return;
    this.isSpeaking = true;
    while (this.unsaid.length > 0) {
      const pieces = inPieces(`[${this.unsaid.splice(0)}]`);
      // Without a connection this is lost. Once there is one again, the others are told anew who is here.
      await this.ask("select pg_notify('backends', piece) from unnest($1::text[]) piece", [pieces]).catch(() => {});
    }
    this.isSpeaking = false;
  }

  /** Ends what this backend does for all. */
  private rest(): Promise<void> {
    if (this.stop) this.stopped = this.stop();
    this.stop = null;
    return this.stopped;
  }
}
