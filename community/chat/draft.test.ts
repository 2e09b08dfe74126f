import { expect, it } from "vitest";
import { type Draft, emptyDraft, sendingOf, withoutSent, withText } from "./draft";

const picture = { url: "https://files.test/chart.png", name: "chart.png" };
const typed = (draft: Draft, texts: string[]) => texts.reduce(withText, draft);

it.each([
  ["nothing", [], ""],
  ["more behind it", ["ok a", "ok and"], "and"],
  ["something else that begins alike", ["", "o", "okay"], "okay"],
  ["its middle anew", ["oh, ok"], "oh, ok"],
])("after a send, while which somebody wrote %s, keeps what wasn't sent", (_, texts, left) => {
  const [message, underWay] = sendingOf({ ...emptyDraft, text: "ok", picture }, null);
  expect(withoutSent(typed(underWay, texts), message)).toEqual({ ...emptyDraft, text: left });
});

it("sends the same message again under the same identifier, and another one under its own", () => {
  const [first, failed] = sendingOf({ ...emptyDraft, text: "Hello" }, null);
  expect(sendingOf(typed(failed, ["Hello!", "Hello "]), null)[0]).toEqual(first);
  expect(sendingOf(failed, "quoted")[0].id).not.toBe(first.id);
  expect(sendingOf(typed(failed, ["Hello!"]), null)[0].id).not.toBe(first.id);
});
