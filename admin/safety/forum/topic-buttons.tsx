/*
 * Gives a topic its row of buttons: one opens the messages, the other three change the stored
 * topic. Pin, lock and delete are separate mutations under one key made of the table's name and
 * the topic's id, so topics do not share a key. Pin and lock hand decide the value that was shown
 * along with the new one, while deletion asks for confirmation first and then goes through remove.
 */
import { Lock, LockOpen, MessagesSquare, Pin, PinOff, Trash2 } from "lucide-react";
import { useState } from "react";
import { decide, remove } from "~/admin/decide";
import { IconButton } from "~/admin/icon-button";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { topicName } from "../topic-name";
import type { ForumTopic } from "./forum-topics";
import { MessagesDialog } from "./messages-dialog";

/** Buttons that show a topic's messages, and pin, lock or delete it. Only one of these changes runs at a time. */
export function TopicButtons({ topic }: { topic: ForumTopic }) {
  const { id, is_pinned, is_locked } = topic;
  // The dialog is mounted only while this is true, so a table full of topics does not read the
  // messages of each.
  const [isReading, setReading] = useState(false);
  // The three mutations must keep sharing this key. With a key of its own, a running pin would no
  // longer show in isBusy, and the other buttons would stay enabled.
  const mutationKey = ["forum_topics", id];
  const pin = useSingleMutation({
    mutationKey,
    // The argument is the wanted state, and its opposite stands for what was shown: pinning sends
    // is_pinned false as the seen value and true as the new one.
    mutationFn: (isPinned: boolean, { client }) =>
      decide("forum_topics", { id, is_pinned: !isPinned }, { is_pinned: isPinned }, client),
    // The words follow the value that was sent and not the topic, which may have been read again
    // by then.
    onSuccess: (_, isPinned) => say("success", isPinned ? "Topic pinned" : "Topic unpinned"),
    meta: { changes: ["forum_topics"], failed: "Pin failed", reason: "after" },
  });
  const lock = useSingleMutation({
    mutationKey,
    // Works like pin: unlocking sends is_locked true as the seen value and false as the new one.
    mutationFn: (isLocked: boolean, { client }) =>
      decide("forum_topics", { id, is_locked: !isLocked }, { is_locked: isLocked }, client),
    onSuccess: (_, isLocked) => say("success", isLocked ? "Topic locked" : "Topic unlocked"),
    meta: { changes: ["forum_topics"], failed: "Lock failed", reason: "after" },
  });
  const deletion = useSingleMutation({
    mutationKey,
    // Only the id is passed, so no seen value goes along as it does for pin and lock.
    mutationFn: () => remove("forum_topics", id),
    meta: { changes: ["forum_topics"], done: "Topic deleted", failed: "Delete failed", reason: "after" },
  });
  // The browser's question blocks until it is answered, and cancelling leaves the topic as it is
  // without starting the mutation.
  const askAndDelete = () => {
    if (window.confirm(`Delete "${topicName(topic)}"? This cannot be undone and will remove all replies.`))
      deletion.mutate();
  };
  // All three changes have the same key, so this is true while any of them runs.
  const isBusy = deletion.isPending;
  return (
    <>
      <IconButton icon={MessagesSquare} title="Messages" aria-label="Show messages" onClick={() => setReading(true)} />
      {isReading && <MessagesDialog topic={topic} onClose={() => setReading(false)} />}
      <IconButton
        icon={is_pinned ? PinOff : Pin}
        title={is_pinned ? "Unpin" : "Pin"}
        aria-label={is_pinned ? "Unpin topic" : "Pin topic"}
        disabled={isBusy}
        onClick={() => pin.mutate(!is_pinned)}
      />
      <IconButton
        icon={is_locked ? LockOpen : Lock}
        title={is_locked ? "Unlock" : "Lock"}
        aria-label={is_locked ? "Unlock topic" : "Lock topic"}
        disabled={isBusy}
        onClick={() => lock.mutate(!is_locked)}
      />
      <IconButton
        icon={Trash2}
        title="Delete"
        aria-label="Delete topic"
        isBusy={isBusy}
        className="text-sell"
        onClick={askAndDelete}
      />
    </>
  );
}
