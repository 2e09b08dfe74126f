import type { RealtimeChannel, RealtimeClient } from "@supabase/realtime-js";
import { useEffect, useEffectEvent } from "react";
import { late, useLate } from "~/core/late";
import { newId } from "~/core/new-id";
import { useSettledPage } from "~/core/query/use-settled-page";
import { useAuth } from "~/core/session/use-auth";

export interface LiveRows {
  table: string;
  event?: "INSERT" | "UPDATE" | "DELETE" | "*";
  /** `<column>=eq.<value>` */
  filter?: string;
}

interface RowChange {
  table: string;
  eventType: "INSERT" | "UPDATE" | "DELETE";
  new: Record<string, unknown>;
  old: Record<string, unknown>;
}

interface Options {
  /** Several places may show the same rows at once; each then needs a channel of its own. */
  perMount?: boolean;
  onChange: (change: RowChange) => void;
  /** Called each time the channel is (again) subscribed: what changed before that was not delivered. */
  onSubscribed: () => void;
  onStatus?: (status: string) => void;
}

const live = late(() => import("./live-client").then(({ liveClient }) => liveClient()));

/** By name, until the backend has confirmed it. Who opens the name before gets the old channel back, which is deaf. */
const leaving = new Map<string, Promise<unknown>>();

function leave(client: RealtimeClient, name: string, topic: RealtimeChannel): void {
  const gone = client.removeChannel(topic).finally(() => leaving.get(name) === gone && leaving.delete(name));
  leaving.set(name, gone);
}

/**
 * Follows changes of rows while mounted, once the page has what it came for. Waits for a signed-in user and their token,
 * since a channel that joins without one hears nothing and never says so. `channel` null: nothing to follow yet.
 */
export function useLiveRows(channel: string | null, tables: LiveRows[], options: Options): void {
  const { user } = useAuth();
  const changed = useEffectEvent(options.onChange);
  const subscribed = useEffectEvent(options.onSubscribed);
  const reported = useEffectEvent((status: string) => options.onStatus?.(status));
  const feeds = JSON.stringify(tables);
  const perMount = options.perMount ?? false;
  const userId = user?.id;
  const mayJoin = useSettledPage() && Boolean(channel && userId);
  const { data: client } = useLate(live, mayJoin);

  useEffect(() => {
    if (!channel || !userId || !mayJoin || !client) return;
    const name = perMount ? `${channel}:${newId()}` : channel;
    let topic: RealtimeChannel | undefined;
    let isWanted = true;
    const join = async () => {
      // The package joins with the token it has at that moment, and sends none later.
      await Promise.all([client.setAuth(), leaving.get(name)]);
      if (!isWanted) return;
      topic = client.channel(name);
      for (const { table, event = "*", filter } of JSON.parse(feeds) as LiveRows[]) {
        const binding = { event, schema: "public", table, ...(filter && { filter }) } as { event: "*"; schema: string };
        topic.on("postgres_changes", binding, (change) => changed(change as unknown as RowChange));
      }
      topic.subscribe((status) => {
        reported(status);
        if (status === "SUBSCRIBED") subscribed();
      });
    };
    void join();
    return () => {
      isWanted = false;
      if (topic) leave(client, name, topic);
    };
  }, [channel, userId, mayJoin, client, feeds, perMount]);
}
