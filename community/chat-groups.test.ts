/*
 * Runs `summariseGroups` once on four memberships and three groups, chosen so that each meets a
 * different edge: no message, an unknown sender, a deleted message, a group that can't be read.
 */
import { expect, it } from "vitest";
import { type GroupActivity, summariseGroups } from "./chat-groups";

/**
 * A minute of one fixed hour in UTC: `at(7)` is 2026-03-01T12:07:00.000Z, as months count from 0.
 */
const at = (minute: number) => new Date(Date.UTC(2026, 2, 1, 12, minute)).toISOString();

const activity = (group: string, from: string, minute: number, more: Partial<GroupActivity> = {}): GroupActivity => ({
  group_id: group,
  sender_id: from,
  content: `${from} at ${minute}`,
  message_type: null,
  deleted_at: null,
  created_at: at(minute),
  unread_count: 0,
  ...more,
});

const group = (id: string) => ({
  id,
  name: id,
  avatar_url: null,
  type: "group" as const,
  provider_id: null,
  members: [{ count: 3 }],
});

// With now at minute 30, a mute until minute 30 is over and one until 31 still holds. "out of
// reach" has a membership but no group, so it yields no summary.
it("puts each group's last message to its name, the last active group first", () => {
  const membership = { role: "member" as const, muted_until: null };
  const groups = summariseGroups({
    now: Date.parse(at(30)),
    memberships: [
      { ...membership, group_id: "silent", muted_until: at(30) },
      { ...membership, group_id: "visited", muted_until: at(31) },
      { ...membership, group_id: "new", role: "admin" as const },
      { ...membership, group_id: "out of reach" },
    ],
    groups: [group("silent"), group("visited"), group("new")],
    activity: [activity("visited", "me", 7), activity("new", "ana", 9, { deleted_at: at(10), unread_count: 2 })],
    names: new Map([["ana", "Ana"]]),
  });
  // Null means a last message whose sender has no known name; undefined means no last message.
  expect(groups.map((one) => [one.groupId, one.unreadCount, one.lastMessage?.senderName, one.isMuted])).toEqual([
    ["new", 2, "Ana", false],
    ["visited", 0, null, true],
    ["silent", 0, undefined, false],
  ]);
  expect(groups[0]).toMatchObject({
    myRole: "admin",
    type: "group",
    memberCount: 3,
    lastMessage: { deletedAt: at(10) },
  });
});
