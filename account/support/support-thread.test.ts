/*
 * Checks the thread's functions on small hand-made threads: where groups begin and end, how an age
 * is worded at its limits, and where a missed line of staff goes.
 */
import { expect, it } from "vitest";
import {
  messageAge,
  type SupportChatMessage,
  type SupportChatRole,
  withGroups,
  withOperatorMessage,
} from "./support-thread";

const entry = (role: SupportChatRole, id: string, time = "10:00"): SupportChatMessage => ({
  id,
  role,
  content: id,
  timestamp: new Date(`2027-01-01T${time}:00Z`),
});

it("groups what one side says, anew after each notice", () => {
  const roles: SupportChatRole[] = ["assistant", "assistant", "system", "assistant", "user", "user"];
  const groups = withGroups(roles.map((role, at) => entry(role, String(at))));
  const marks = groups.map(
    ({ isFirstInGroup, isLastInGroup }) => `${isFirstInGroup ? "[" : ""}${isLastInGroup ? "]" : ""}`,
  );
  // The notice at index 2 also parts the assistant's entry at 3 from those at 0 and 1.
  expect(marks).toEqual(["[", "]", "[]", "[]", "[", "]"]);
});

it.each([
  [59_999, "Just now"],
  [60_000, "1 min ago"],
  [3_599_999, "59 min ago"],
  [3_600_000, /^\d\d:\d\d$/],
])("tells the age of a message after %i ms", (age, label) => {
  // Both sides share one `now`, since a millisecond between two readings would turn 59,999 into
  // 60,000.
  const now = Date.now();
  expect(messageAge(new Date(now - age), now)).toEqual(label instanceof RegExp ? expect.stringMatching(label) : label);
});

it("puts missed lines of staff before their later ones, and none in twice", () => {
  const row = (id: string, time: string) => ({ id, content: id, created_at: `2027-01-01T${time}:00+00:00` });
  let thread = [entry("admin", "first", "10:01"), entry("user", "question", "09:00"), entry("admin", "third", "10:05")];
  // The known id changes nothing, 10:03 goes before 10:05, and 10:06 finds no later line and goes
  // last.
  for (const missed of [row("first", "10:01"), row("second", "10:03"), row("fourth", "10:06")]) {
    thread = withOperatorMessage(thread, missed);
  }
  expect(thread.map(({ id }) => id)).toEqual(["first", "question", "second", "third", "fourth"]);
});
