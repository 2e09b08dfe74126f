/*
 * Counts the presence keys on a stream's topic, afresh at each sync. The effect joins the topic
 * again when the stream, the user, the client or isWatching changes.
 */
import { useEffect, useState } from "react";
import { joinTopic, useLiveClient } from "~/core/backend/live-topic";
import { useAuth } from "~/core/session/use-auth";

/** How many pages are showing a stream right now. This one is counted only if `isWatching`. */
export function useViewerCount(streamId: string | undefined, isWatching: boolean): number {
  const userId = useAuth().user?.id;
  const client = useLiveClient(Boolean(streamId && userId));
  const [count, setCount] = useState(0);

  useEffect(() => {
    if (!streamId || !userId || !client) return;
    const leave = joinTopic(
      client,
      `stream-${streamId}`,
      (topic) => topic.on("presence", { event: "sync" }, () => setCount(Object.keys(topic.presenceState()).length)),
      (status, topic) => {
        // Presence is announced only after the subscription stands. A page that isn't watching
        // still receives the count.
        if (status === "SUBSCRIBED" && isWatching) void topic.track({ viewer: true });
      },
    );
    return () => {
      leave();
      // Otherwise the next stream would start with this one's number.
      setCount(0);
    };
  }, [streamId, userId, client, isWatching]);
  return count;
}
