import { setImmediate as otherRequests } from "node:timers/promises";
import type { Caller, Database, Row } from "../database";
import { log } from "../log";
import type { Shared } from "../shared";
import { hasExpired } from "../tokens";
import { forEverybody, inNameOf, Turns } from "../turns";
import { wantsKind, wantsRow } from "./bindings";
import type { Change } from "./change";
import { type Member, personOf } from "./channels";
import type { FeedTable } from "./feed-tables";
import { writeChange } from "./frames";
import { pick, visibleDeletedRows, visibleRows } from "./visible-rows";

/** One user's members, with the changes that each waits for. Row rules answer alike on all pages of a user. */
interface Listener {
  caller: Caller;
  members: Map<Member, Change[]>;
}

/** Changed rows as one user may read them, and what their pages are told of each. */
type Seen = Map<Change, { visible: Row; told: string }>;

/** So many changes are looked up at once: more would keep other requests waiting. */
const mostChanges = 100;

/** So many members are asked in one go what they wait for. */
const membersAtOnce = 100;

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

const wishesFor = ({ bindings }: Member, { table_name, kind, row }: Change) =>
  bindings.filter((one) => wantsKind(one, table_name, kind) && wantsRow(one, row));

function tellMember(member: Member, changes: Change[], seen: Seen): void {
  for (const change of changes) {
    const { visible, told = "" } = seen.get(change) ?? {};
    // A filter on a column that is hidden from the member must not betray its value.
    const wishes = visible ? wishesFor(member, change).filter((one) => wantsRow(one, visible)) : [];
    if (wishes.length === 0) continue;
    const ids = wishes.map(({ id }) => id);
    member.send(writeChange(member.topic, ids, told));
  }
}

/** Nobody else misses anything. This page comes back and reads anew. */
function failFor(member: Member, error: unknown): void {
  log("realtime", error);
  member.cutOff();
}

const userOf = ({ role, claims }: Caller): string => `${role} ${claims.sub}`;

/** Follows the log of changes and tells every member what its bindings ask for and its row rules allow. */
export class ChangeFeed {
  private running: Promise<void> | null = null;
  private isStale = false;
  /** Whoever has been told the least is told next, so that nobody waits until somebody's thousand channels know all. */
  private readonly turns = new Turns(1);
  private telling: Promise<unknown> = Promise.resolve();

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
    await this.telling;
  }

  private async drain(): Promise<void> {
    try {
      while (this.isStale) {
        this.isStale = false;
        const changes = await this.shared.takeChanges(mostChanges);
        this.isStale ||= changes.length === mostChanges;
        const told = [...(await this.listeners(changes))].flatMap((listener) => this.tell(listener, changes));
        this.telling = Promise.all([this.telling, ...told]);
      }
    } catch (error) {
      log("realtime", error);
      this.missed();
    } finally {
      this.running = null; // in the same moment as the last look at isStale, or a call in between would be lost
    }
  }

  /** Whoever waits for one of the changes in a session that still holds. The others hear that theirs has ended. */
  private async listeners(changes: Change[]): Promise<Iterable<Listener>> {
    const waiting = new Map<Member, Change[]>();
    for (const [at, member] of this.shared.channels.all().entries()) {
      if (at % membersAtOnce === membersAtOnce - 1) await otherRequests();
      try {
        const wanted = changes.filter((change) => wishesFor(member, change).length > 0);
        if (wanted.length > 0 && !hasExpired(member.caller.claims)) waiting.set(member, wanted);
      } catch (error) {
        failFor(member, error);
      }
    }
    const sessions = new Set([...waiting.keys()].flatMap(({ caller }) => caller.claims.session_id ?? []));
    const open = await this.db.service((sql) =>
      sql("select id from auth.sessions where id = any (($1::text)::uuid[])", [`{${[...sessions]}}`]),
    );
    const isOpen = new Set([undefined, ...open.map(({ id }) => id)]);
    const users = new Map<string, Listener>();
    for (const [member, wanted] of waiting) {
      const { caller } = member;
      if (!isOpen.has(caller.claims.session_id)) {
        member.close();
        continue;
      }
      const user = users.get(userOf(caller)) ?? { caller, members: new Map() };
      users.set(userOf(caller), user);
      user.members.set(member, wanted);
    }
    return users.values();
  }

  /** Each page has a turn of its own. */
  private tell({ caller, members }: Listener, changes: Change[]): Promise<void>[] {
    const wanted = new Set([...members.values()].flat());
    let seen: Promise<Seen> | undefined;
    return [...members].map(async ([member, own]) => {
      const turn = async () => {
        // Meanwhile the page may have left, or somebody else signed in on it.
        if (!this.shared.channels.has(member) || userOf(member.caller) !== userOf(caller)) return;
        seen ??= this.look(
          caller,
          changes.filter((change) => wanted.has(change)),
        );
        tellMember(member, own, await seen);
      };
      try {
        await inNameOf(["", personOf(member)], () => this.turns.take(turn));
      } catch (error) {
        failFor(member, error);
      }
    });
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
