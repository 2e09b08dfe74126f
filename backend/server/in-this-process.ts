import type { PGlite } from "@electric-sql/pglite";
import type { Database } from "./database";
import { type Change, changeColumns } from "./realtime/change";
import { Channels } from "./realtime/channels";
import { nobodyWatches } from "./realtime/viewers";
import type { Listener, Shared, Stop } from "./shared";
import { TryLimit } from "./try-limit";

/** One backend alone. */
export class InThisProcess implements Shared {
  readonly channels = new Channels();
  private readonly limits = new Map<string, TryLimit>();

  constructor(
    private readonly db: Database,
    private readonly engine: PGlite,
  ) {}

  limit(name: string, most: number, seconds: number): TryLimit {
    const limit = this.limits.get(name) ?? new TryLimit(most, seconds);
    this.limits.set(name, limit);
    return limit;
  }

  takeChanges(most: number): Promise<Change[]> {
    return this.db.service((sql) =>
      sql<Change>(`
        with taken as (
          delete from feed.log where id in (select id from feed.log order by id limit ${most}) returning *)
        select ${changeColumns} from taken order by id`),
    );
  }

  async enter({ changed }: Listener): Promise<Stop> {
    await this.db.service(async (sql) => {
      await sql("delete from feed.log"); // it happened before anybody could listen
      await sql(nobodyWatches);
    });
    return this.engine.listen("feed", changed);
  }

  async follow(start: () => Stop): Promise<Stop> {
    return start();
  }
}
