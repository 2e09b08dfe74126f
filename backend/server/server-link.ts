import pg from "pg";
import type { Row } from "./database";
import { log } from "./log";
import { Turns } from "./turns";

interface Ears {
  heard: (channel: string, payload: string, from: number) => void;
  lost: () => void;
}

/** How soon the server gives up a connection whose machine has vanished or whose backend hangs, and frees its locks. */
const soonNoticed = `
  set tcp_keepalives_idle = 10; set tcp_keepalives_interval = 3; set tcp_keepalives_count = 3; set lock_timeout = '8s';
  set idle_session_timeout = '20s'`;

/** A connection that stays open. The locks that it holds and what it listens to end with it. */
export class Link {
  private readonly turns = new Turns(1);

  private constructor(
    private readonly client: pg.Client,
    /** The number by which the other backends know it. */
    readonly id: number,
  ) {}

  static async open(connectionString: string, { heard, lost }: Ears): Promise<Link> {
    const client = new pg.Client({ connectionString, keepAlive: true, connectionTimeoutMillis: 10_000 });
    client.on("error", () => {}); // "end" follows
    client.on("notification", ({ channel, payload = "", processId }) => {
      try {
        heard(channel, payload, processId);
      } catch (error) {
        log("backends", error); // nobody else would catch it, and the backend would end
      }
    });
    await client.connect();
    await client.query(soonNoticed);
    const { rows } = await client.query("select pg_backend_pid() as id");
    client.once("end", lost);
    return new Link(client, rows[0].id);
  }

  /** Asks one thing after the other. A server that doesn't answer is lost: others may hold the locks by now. */
  ask<T extends Row>(statement: string, values: unknown[] = []): Promise<T[]> {
    return this.turns.take(async () => {
      const patience = setTimeout(() => this.close(), 10_000);
      try {
        return (await this.client.query<T>(statement, values)).rows;
      } finally {
        clearTimeout(patience);
      }
    });
  }

  close(): Promise<void> {
    return this.client.end();
  }
}
