import type { Backend } from "../backend";
import { type Row, SessionEnded } from "../database";
import { BadToken } from "../tokens";
import { wantsKind, wantsRow } from "./bindings";
import type { Channels, Member } from "./channels";
import type { FeedTable } from "./feed-tables";
import { visibleDeletedRow, visibleRow } from "./visible-row";

interface Change {
  table_name: string;
  kind: "INSERT" | "UPDATE" | "DELETE";
  row: Row | null;
  old_row: Row | null;
  at: string;
}

const pick = (row: Row, columns: string[]): Row => Object.fromEntries(columns.map((column) => [column, row[column]]));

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

/** Follows the log of changes and tells every member what its bindings ask for and its row rules allow. */
export class ChangeFeed {
  private running: Promise<void> | null = null;
  private isStale = false;

  constructor(
    private readonly backend: Backend,
    private readonly channels: Channels,
    private readonly tables: Map<string, FeedTable>,
  ) {}

  /** Delivers whatever the log holds. Calls during a delivery lead to one more look at its end. */
  deliver(): Promise<void> {
    this.isStale = true;
    this.running ??= this.drain();
    return this.running;
  }

  private async drain(): Promise<void> {
    try {
      while (this.isStale) {
        this.isStale = false;
        for (const change of await this.take()) {
          await this.tell(change).catch((error) => console.error("[realtime]", change.table_name, error));
        }
      }
    } finally {
      this.running = null; // in the same moment as the last look at isStale, or a call in between would be lost
    }
  }

  private take(): Promise<Change[]> {
    return this.backend.db.service((sql) =>
      sql<Change>(`with taken as (delete from feed.log returning *)
        select table_name, kind, row, old_row, to_json(at) #>> '{}' as at from taken order by id`),
    );
  }

  private async tell(change: Change): Promise<void> {
    const table = this.tables.get(change.table_name);
    const logged = change.row ?? change.old_row;
    if (!table || !logged) return;
    const seen = new Map<string | null, Promise<Row | null>>();
    for (const member of this.channels.all()) {
      const wanted = member.bindings.filter(
        (one) => wantsKind(one, change.table_name, change.kind) && wantsRow(one, logged),
      );
      if (wanted.length === 0) continue;
      if (!seen.has(member.token)) seen.set(member.token, this.look(member, table, change));
      const visible = await seen.get(member.token);
      // A filter on a column that is hidden from the member must not betray its value.
      const ids = visible ? wanted.filter((one) => wantsRow(one, visible)).map(({ id }) => id) : [];
      if (!visible || ids.length === 0 || !this.channels.has(member)) continue;
      const payload = { ids, data: describe(change, table, visible) };
      member.send({ joinRef: null, ref: null, topic: member.topic, event: "postgres_changes", payload });
    }
  }

  private async look({ token }: Member, table: FeedTable, change: Change): Promise<Row | null> {
    const { db, tokens, keys } = this.backend;
    try {
      const caller = tokens.caller(token, keys.anon);
      if (change.kind === "DELETE") return await visibleDeletedRow(db, caller, table, change.old_row ?? {});
      return await visibleRow(db, caller, table, change.row ?? {});
    } catch (error) {
      if (error instanceof BadToken || error instanceof SessionEnded) return null;
      throw error;
    }
  }
}
