import { useEffect, useEffectEvent } from "react";
import { newId } from "~/core/new-id";
import { useAuth } from "~/core/session/use-auth";
import type { Table } from "./database.gen";
import { joinTopic, useLiveClient } from "./live-topic";

export interface LiveRows {
  table: Table;
  event?: "INSERT" | "UPDATE" | "DELETE" | "*";
  /** `<column>=eq.<value>` */
  filter?: string;
}

interface RowChange {
  table: Table;
  eventType: "INSERT" | "UPDATE" | "DELETE";
  new: Record<string, unknown>;
  old: Record<string, unknown>;
}

interface Options {
  /** Several places may show the same rows at once; each then needs a channel of its own. */
  perMount?: boolean;
  onChange: (change: RowChange) => void;
  /** Called each time the channel was joined, also again after a break: changes before that were not delivered. */
  onSubscribed: () => void;
  onStatus?: (status: string) => void;
}

/**
 * Follows changes of rows while mounted, once the page has read what it shows. It waits for a signed-in user and their
 * token: a channel that is joined without one hears nothing, and reports no error. While `channel` is null nothing is
 * followed.
 */
export function useLiveRows(channel: string | null, tables: LiveRows[], options: Options): void {
  const { user } = useAuth();
  const changed = useEffectEvent(options.onChange);
  const subscribed = useEffectEvent(options.onSubscribed);
  const reported = useEffectEvent((status: string) => options.onStatus?.(status));
  const feeds = JSON.stringify(tables);
  const perMount = options.perMount ?? false;
  const userId = user?.id;
  const client = useLiveClient(Boolean(channel && userId));

  useEffect(() => {
    if (!channel || !userId || !client) return;
    return joinTopic(
      client,
      perMount ? `${channel}:${newId()}` : channel,
      (topic) => {
        for (const { table, event = "*", filter } of JSON.parse(feeds) as LiveRows[]) {
          const binding = { event, schema: "public", table, ...(filter && { filter }) } as {
            event: "*";
            schema: string;
          };
          topic.on("postgres_changes", binding, (change) => changed(change as unknown as RowChange));
        }
      },
      (status) => {
        reported(status);
        if (status === "SUBSCRIBED") subscribed();
      },
    );
  }, [channel, userId, client, feeds, perMount]);
}
