import { expect, it } from "vitest";
import { topProtectionOffenders } from "./top-protection-offenders";

/** Each letter is the user of one event, the newest first. */
const offenders = (users: string) =>
  topProtectionOffenders([...users].map((user) => ({ user_id: user === "-" ? null : user })))
    .map(([user, count]) => `${user}${count}`)
    .join(" ");

it.each([
  ["aabb", ""],
  ["--a-aa", "a3"],
  ["baabbaabcccc", "b4 a4 c4"],
  ["abcdefabcdefabcdeff", "f4 a3 b3 c3 d3"],
])("of %s names %j", (users, named) => expect(offenders(users)).toBe(named));
