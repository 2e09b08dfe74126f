import type { RealtimeChannel, RealtimeClient } from "@supabase/realtime-js";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { storedSession } from "./session-store";
import { settle } from "./signed-fetch";

const live = late(() => import("./live-client").then(({ liveClient }) => liveClient()));

/** The connection for channels; undefined until the page has read what it shows. */
export function useLiveClient(isWanted: boolean): RealtimeClient | undefined {
  const mayJoin = useSettledPage() && isWanted;
  const { data: client } = useLate(live, mayJoin);
  return mayJoin ? client : undefined;
}

/**
 * Channels that the page is leaving, by name, until the backend has confirmed it. Whoever opens the same name before
 * that would get the old channel, which hears nothing any more.
 */
const leaving = new Map<string, Promise<unknown>>();

function leave(client: RealtimeClient, name: string, topic: RealtimeChannel): void {
  const gone = client.removeChannel(topic).finally(() => leaving.get(name) === gone && leaving.delete(name));
  leaving.set(name, gone);
}

/** Joins a channel, and gives back a function that leaves it. `listen` says what the page wants to hear there. */
export function joinTopic(
  client: RealtimeClient,
  name: string,
  listen: (topic: RealtimeChannel) => void,
  onStatus: (status: string, topic: RealtimeChannel) => void,
): () => void {
  let joined: RealtimeChannel | undefined;
  let isWanted = true;
  const join = async () => {
    // The package joins with the token it has at that moment, and sends none later.
    await Promise.all([client.setAuth(), leaving.get(name)]);
    if (!isWanted) return;
    const topic = client.channel(name);
    joined = topic;
    listen(topic);
    topic.subscribe((status) => {
      // The backend closes a channel only when its session has ended. An open page that sends no other requests learns
      // of it here.
      if (isWanted && status === "CLOSED") void settle(`Bearer ${storedSession()?.access_token}`);
      onStatus(status, topic);
    });
  };
  void join();
  return () => {
    isWanted = false;
    if (joined) leave(client, name, joined);
  };
}
