import { expect, it } from "vitest";
import { authorColor } from "./author-color";
import { groupSlugFromName } from "./group-slug";
import { countUnread } from "./group-unread";

it.each([
  ["  Gold & FX Traders!! ", "gold-fx-traders"],
  ["Ünïcode", "n-code"],
  ["--Hello--World--", "hello-world"],
  ["黄金", "group-7"],
])("makes an address of the name %s", (name, slug) => {
  expect(groupSlugFromName(name, 7)).toBe(slug);
});

it.each([
  ["abc", "hsl(278, 44%, 51%)"],
  ["00000000-0000-0000-0000-000000000000", "hsl(48, 96%, 60%)"],
  ["", "hsl(48, 96%, 60%)"],
])("gives %s the same colour everywhere", (id, color) => {
  expect(authorColor(id)).toBe(color);
});

it("counts what came after the last visit", () => {
  const post = (topic_id: string, time: string) => ({ topic_id, created_at: `2026-03-01T${time}Z` });
  const posts = [post("visited", "12:01:00"), post("visited", "12:00:00.000"), post("new", "11:00:00")];
  const counts = countUnread(posts, [{ convo_id: "visited", last_read_at: "2026-03-01T12:00:00+00:00" }]);
  expect([...counts]).toEqual([
    ["visited", 1],
    ["new", 1],
  ]);
});
