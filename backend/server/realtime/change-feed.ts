import { setImmediate as otherRequests } from "node:timers/promises";
import type { Caller, Database, Row } from "../database";
import { log } from "../log";
import type { Shared } from "../shared";
import { hasExpired } from "../tokens";
import { forEverybody, inNameOf, Turns } from "../turns";
import { type Binding, finderIn, wantsRow } from "./bindings";
import type { Change } from "./change";
import { type Member, personOf } from "./channels";
import type { FeedTable } from "./feed-tables";
import { writeChange } from "./frames";
import { pick, visibleDeletedRows, visibleRows } from "./visible-rows";

/**
 * A user's open channels, and the changes that any of them waits for. Row rules give the same answer for all pages of a
 * user.
 */
interface Listener {
  caller: Caller;
  members: Member[];
  wanted: Set<Change[]>;
}

/** Changed rows as one user may read them, and what their pages are told of each. */
type Seen = Map<Change, { visible: Row; told: string }>;

/** How many changes are looked up at once: with more, other requests would have to wait. */
const mostChanges = 100;

/** How many lots of changes may wait in memory until everybody has been told. */
const mostLots = 20;

/** How many members are asked in one go what they wait for. */
const membersAtOnce = 1000;

/** A change as one listener may know it: `visible` is the row that its own rules let through. */
function describe({ table_name, kind, at }: Change, { key, toldWhenDeleted }: FeedTable, visible: Row) {
  const isDelete = kind === "DELETE";
  return {
    schema: "public",
    table: table_name,
    type: kind,
    commit_timestamp: at,
    columns: [],
    record: isDelete ? null : visible,
    old_record: kind === "INSERT" ? null : pick(visible, isDelete ? [...key, ...toldWhenDeleted] : key),
    errors: null,
  };
}

type Find = ReturnType<typeof finderIn>;

/**
 * The changes that fit a binding. Its filter is compared with the row as the member may read it, so that it doesn't
 * give away hidden values.
 */
const newsFor = (binding: Binding, find: Find, seen: Seen): Change[] =>
  find(binding).filter((change) => {
    const { visible } = seen.get(change) ?? {};
    return visible && wantsRow(binding, visible);
  });

function tellMember(member: Member, changes: Change[], find: Find, seen: Seen): void {
  const news = member.bindings.map((binding) => ({ id: binding.id, changes: new Set(newsFor(binding, find, seen)) }));
  for (const change of changes) {
    const ids = news.filter((one) => one.changes.has(change)).map(({ id }) => id);
    if (ids.length > 0) member.send(writeChange(member.topic, ids, seen.get(change)?.told ?? ""));
  }
}

const userOf = ({ role, claims }: Caller): string => claims.sub ?? role;

/** Whoever goes by this name. */
function named(name: string, caller: Caller, listeners: Map<string, Listener>): Listener {
  const known = listeners.get(name);
  const listener = known ?? { caller, members: [], wanted: new Set() };
  if (!known) listeners.set(name, listener);
  return listener;
}

/** Follows the log of changes and tells every member what its bindings ask for and its row rules allow. */
export class ChangeFeed {
  private running: Promise<void> | null = null;
  private isStale = false;
  /** The user who has been told the least comes next, so that nobody waits for somebody with a thousand channels. */
  private readonly turns = new Turns(1);
  /** The latest lots, each until everybody has been told. */
  private readonly lots: Promise<unknown>[] = [];

  constructor(
    private readonly db: Database,
    private readonly shared: Pick<Shared, "channels" | "takeChanges">,
    private readonly tables: Map<string, FeedTable>,
    /** Hears that changes were lost on their way: all pages have to come back and read anew. */
    private readonly missed: () => void,
  ) {}

  /** Delivers whatever the log holds. Calls during a delivery lead to one more look at its end. */
  deliver(): Promise<void> {
    this.isStale = true;
    this.running ??= forEverybody(() => this.drain());
    return this.running;
  }

  /** Settles when everybody has been told. */
  async idle(): Promise<void> {
    await this.running;
    await Promise.all(this.lots);
  }

  private async drain(): Promise<void> {
    try {
      while (this.isStale) {
        this.isStale = false;
        const changes = await this.shared.takeChanges(mostChanges);
        this.isStale ||= changes.length === mostChanges;
        const find = finderIn(changes);
        const told = [...(await this.listeners(find))].map((listener) => this.tell(listener, changes, find));
        if (this.lots.push(Promise.all(told)) > mostLots) await this.lots.shift();
      }
    } catch (error) {
      log("realtime", error);
      this.missed();
    } finally {
      this.running = null; // in the same moment as the last look at isStale, or a call in between would be lost
    }
  }

  /** Users who wait for one of the changes. Those whose session has ended are told so and left out. */
  private async listeners(find: Find): Promise<Iterable<Listener>> {
    const sessions = new Map<string, Listener>();
    for (const [at, member] of this.shared.channels.all().entries()) {
      if (at % membersAtOnce === membersAtOnce - 1) await otherRequests();
      const { bindings, caller } = member;
      const wanted = bindings.map(find).filter(({ length }) => length > 0);
      if (wanted.length === 0 || hasExpired(caller.claims)) continue;
      const session = named(caller.claims.session_id ?? userOf(caller), caller, sessions);
      session.members.push(member);
      for (const some of wanted) session.wanted.add(some);
    }
    const ids = [...sessions.values()].flatMap(({ caller }) => caller.claims.session_id ?? []);
    const open = await this.db.service((sql) =>
      sql("select id from auth.sessions where id = any (($1::text)::uuid[])", [`{${ids}}`]),
    );
    const isOpen = new Set([undefined, ...open.map(({ id }) => id)]);
    const users = new Map<string, Listener>();
    for (const { caller, members, wanted } of sessions.values()) {
      if (!isOpen.has(caller.claims.session_id)) {
        for (const member of members) member.close();
        continue;
      }
      const user = named(userOf(caller), caller, users);
      user.members = user.members.concat(members);
      for (const some of wanted) user.wanted.add(some);
    }
    return users.values();
  }

  /** Reads for all pages of a user what they may know. Then each of them has a turn of its own, if there is news for it. */
  private async tell({ caller, members, wanted }: Listener, changes: Change[], find: Find): Promise<void> {
    // Meanwhile a page may have left, or somebody else signed in on it.
    const isThere = (member: Member) => this.shared.channels.has(member) && userOf(member.caller) === userOf(caller);
    const all = new Set([...wanted].flat());
    const seen = await this.inTurn(userOf(caller), members, async () =>
      members.some(isThere)
        ? this.look(
            caller,
            changes.filter((change) => all.has(change)),
          )
        : null,
    );
    if (!seen?.size) return;
    const concerned = members.filter(({ bindings }) => bindings.some((one) => newsFor(one, find, seen).length > 0));
    const told = concerned.map((member) =>
      this.inTurn(personOf(member), [member], async () => {
        if (isThere(member)) tellMember(member, changes, find, seen);
      }),
    );
    await Promise.all(told);
  }

  /** What fails is missed by these pages alone, which come back and read anew. */
  private async inTurn<T>(who: string, members: Member[], work: () => Promise<T>): Promise<T | null> {
    try {
      return await inNameOf(["", who], () => this.turns.take(work));
    } catch (error) {
      log("realtime", error);
      for (const member of members) member.cutOff();
      return null;
    }
  }

  /** What the caller may know of the changes. All changed rows of a table are read at once. */
  private async look(caller: Caller, changes: Change[]): Promise<Seen> {
    const seen: Seen = new Map();
    // The session was tested before; one that ends now must not silence the user's other pages.
    const user = { ...caller, claims: { ...caller.claims, session_id: undefined } };
    for (const [name, table] of this.tables) {
      for (const [lookUp, isDeletion] of [
        [visibleRows, false],
        [visibleDeletedRows, true],
      ] as const) {
        const lot = changes.filter(({ table_name, kind }) => table_name === name && (kind === "DELETE") === isDeletion);
        if (lot.length === 0) continue;
        const rows = await lookUp(
          this.db,
          user,
          table,
          lot.map(({ row }) => row),
        );
        for (const [at, change] of lot.entries()) {
          const visible = rows[at];
          if (visible) seen.set(change, { visible, told: JSON.stringify(describe(change, table, visible)) });
        }
        await otherRequests();
      }
    }
    return seen;
  }
}
