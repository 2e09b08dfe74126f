import type { Database } from "../database";
import { log } from "../log";
import { forEverybody } from "../turns";
import type { Channels } from "./channels";

const streamOf = (topic: string) => /^realtime:stream-([\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})$/.exec(topic)?.[1];

/** Run at a start: nobody watches until their page has connected again. */
export const nobodyWatches = "update live_streams set viewer_count = 0 where status = 'live'";

/** Notes with each stream how many people watch it, and its peak. Somebody with ten open pages is one of them. */
export class Viewers {
  private readonly changed = new Set<string>();
  private running: Promise<void> | null = null;

  constructor(
    private readonly db: Database,
    private readonly channels: Channels,
  ) {
    channels.onPresence = (topic) => {
      if (!streamOf(topic)) return;
      this.changed.add(topic);
      this.running ??= forEverybody(() => this.write()).catch((error) => log("realtime", error));
    };
  }

  /** Pages that are cut off because the backend stops aren't counted: it counts anew when it starts. */
  async stop(): Promise<void> {
    this.channels.onPresence = () => {};
    await this.running;
  }

  private async write(): Promise<void> {
    try {
      while (this.changed.size > 0) {
        const counts = [...this.changed].map((topic) => ({
          id: streamOf(topic),
          viewers: this.channels.people(topic),
        }));
        this.changed.clear();
        await this.db.service((sql) =>
          sql(
            `update live_streams s set viewer_count = n.viewers, peak_viewers = greatest(s.peak_viewers, n.viewers)
             from json_to_recordset(($1::text)::json) as n (id uuid, viewers integer)
             where s.id = n.id and s.status = 'live'`,
            [JSON.stringify(counts)],
          ),
        );
      }
    } finally {
      this.running = null;
    }
  }
}
