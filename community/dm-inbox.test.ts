/*
 * Checks that conversations keep their order and stay in the inbox when nobody's profile is known
 * for them, and that a mute counts only while its end lies ahead.
 */
import { expect, it } from "vitest";
import { type Conversation, inboxOf } from "./dm-inbox";

it("names the people of the conversations that can be named, and mutes until the mute ends", () => {
  const now = new Date("2026-03-01T13:00:00Z");
  const at = now.toISOString();
  const conversation = (other_user_id: string): Conversation => ({
    other_user_id,
    id: other_user_id,
    sender_id: other_user_id,
    content: "",
    message_type: "text",
    read_at: null,
    deleted_at: null,
    created_at: at,
    unread_count: 1,
  });
  const profiles = [{ user_id: "ben", full_name: "Ben", username: "ben", avatar_url: null, last_seen_at: null }];
  // With `now` at 13:00:00, ben's mute ends a second later and still holds, ana's ends at this
  // very moment and is over, and cleo's receipt has no end.
  const receipts = [
    { convo_id: "dm:ben", muted_until: "2026-03-01T13:00:01Z" },
    { convo_id: "dm:ana", muted_until: at },
    { convo_id: "dm:cleo", muted_until: null },
  ];
  const inbox = inboxOf(["ana", "ben", "cleo"].map(conversation), profiles, receipts, now);
  expect(inbox.map((one) => [one.otherUserId, one.otherFullName, one.isMuted])).toEqual([
    ["ana", null, false],
    ["ben", "Ben", true],
    ["cleo", null, false],
  ]);
});
