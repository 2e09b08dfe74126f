import { expect, it } from "vitest";
import { type GroupMessage, summariseGroups } from "./chat-groups";

const at = (minute: number) => new Date(Date.UTC(2026, 2, 1, 12, minute)).toISOString();

const message = (group: string, from: string, minute: number, more: Partial<GroupMessage> = {}): GroupMessage => ({
  id: `${group}-${minute}`,
  group_id: group,
  sender_id: from,
  content: `${from} at ${minute}`,
  message_type: null,
  deleted_at: null,
  created_at: at(minute),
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

it("counts what others wrote since the last visit and sorts by the last message", () => {
  const membership = { role: "member" as const, muted_until: null, last_read_at: null };
  const groups = summariseGroups({
    userId: "me",
    now: Date.parse(at(30)),
    memberships: [
      { ...membership, group_id: "silent", muted_until: at(30) },
      { ...membership, group_id: "visited", last_read_at: at(5), muted_until: at(31) },
      { ...membership, group_id: "new", role: "admin" as const },
      { ...membership, group_id: "out of reach" },
    ],
    groups: [group("silent"), group("visited"), group("new")],
    messages: [
      message("new", "ana", 9, { deleted_at: at(10) }),
      message("new", "ana", 8),
      message("visited", "me", 7),
      message("visited", "ana", 6),
      message("visited", "ana", 5),
      message("new", "ben", 4),
    ],
    names: new Map([["ana", "Ana"]]),
  });
  expect(groups.map((one) => [one.groupId, one.unreadCount, one.lastMessage?.senderName, one.isMuted])).toEqual([
    ["new", 2, "Ana", false],
    ["visited", 1, null, true],
    ["silent", 0, undefined, false],
  ]);
  expect(groups[0]).toMatchObject({
    myRole: "admin",
    type: "group",
    memberCount: 3,
    lastMessage: { deletedAt: at(10) },
  });
});
