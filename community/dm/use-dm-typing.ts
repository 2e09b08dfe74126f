/*
 * Joins one broadcast channel for the two people of a chat and turns the other one's "typing"
 * events into a flag that goes out by itself. The effect keeps the channel in a ref while it is
 * subscribed, and notifyTyping looks there at each call, so a call before the channel is ready
 * sends nothing.
 */
import type { RealtimeChannel } from "@supabase/realtime-js";
import { useEffect, useRef, useState } from "react";
import { joinTopic, useLiveClient } from "~/core/backend/live-topic";
import { useAuth } from "~/core/session/use-auth";

const every = 1500;
const shownFor = 3500;

/** Tells the other person that the user types, and the user that the other one does. */
export function useDmTyping(otherUserId: string): { isOtherTyping: boolean; notifyTyping: () => void } {
  const userId = useAuth().user?.id;
  const client = useLiveClient(Boolean(userId));
  const [isOtherTyping, setOtherTyping] = useState(false);
  const topic = useRef<RealtimeChannel>(undefined);
  const lastTold = useRef(0);

  useEffect(() => {
    if (!userId || !client) return;
    let timer: ReturnType<typeof setTimeout>;
    // Sorting the two ids gives both sides the same channel: "b" writing to "a" and "a" writing to
    // "b" both join dm-typing:a:b.
    const leave = joinTopic(
      client,
      `dm-typing:${[userId, otherUserId].sort().join(":")}`,
      (joined) =>
        joined.on("broadcast", { event: "typing" }, ({ payload }) => {
          if (payload.senderId !== otherUserId) return;
          setOtherTyping(true);
          // Each event starts the 3500 ms anew. A sender who keeps typing repeats the event about
          // every 1500 ms, so one lost event doesn't make the sign flicker.
          clearTimeout(timer);
          timer = setTimeout(() => setOtherTyping(false), shownFor);
        }),
      (status, joined) => {
        topic.current = status === "SUBSCRIBED" ? joined : undefined;
      },
    );
    return () => {
      leave();
      clearTimeout(timer);
      topic.current = undefined;
      setOtherTyping(false);
    };
  }, [client, userId, otherUserId]);

  const notifyTyping = () => {
    const at = Date.now();
    // The time is noted only when an event really goes out, so calls made while the channel isn't
    // joined don't hold back the first one after it.
    if (!topic.current || at - lastTold.current < every) return;
    lastTold.current = at;
    void topic.current.send({ type: "broadcast", event: "typing", payload: { senderId: userId, at } });
  };
  return { isOtherTyping, notifyTyping };
}
