import { expect, it } from "vitest";
import { foldInbox, type InboxMessage } from "./dm-inbox";

let minute = 60;
/** Each message is a minute older than the one before. */
const message = (from: string, to: string, more: Partial<InboxMessage> = {}): InboxMessage => ({
  id: `${from}-${to}-${--minute}`,
  sender_id: from,
  recipient_id: to,
  content: "",
  message_type: "text",
  read_at: null,
  deleted_at: null,
  created_at: `2026-03-01T12:${minute}:00Z`,
  ...more,
});

it("folds messages into one conversation for each person, newest first", () => {
  const now = new Date("2026-03-01T13:00:00Z");
  const at = now.toISOString();
  const messages = [
    message("ana", "me", { deleted_at: at, content: "gone" }),
    message("me", "ben", { content: "mine" }),
    message("ana", "me"),
    message("ben", "me"),
    message("ana", "me"),
    message("ana", "me", { read_at: at }),
    message("cleo", "me"),
  ];
  const profiles = [{ user_id: "ben", full_name: "Ben", username: "ben", avatar_url: null, last_seen_at: null }];
  const receipts = [
    { convo_id: "dm:ben", muted_until: "2026-03-01T13:00:01Z" },
    { convo_id: "dm:ana", muted_until: at },
    { convo_id: "dm:cleo", muted_until: null },
  ];
  const inbox = foldInbox("me", messages, profiles, receipts, now);
  expect(
    inbox.map((one) => [one.otherUserId, one.otherFullName, one.lastMessageContent, one.unreadCount, one.isMuted]),
  ).toEqual([
    ["ana", null, "gone", 2, false],
    ["ben", "Ben", "mine", 1, true],
    ["cleo", null, "", 1, false],
  ]);
});
