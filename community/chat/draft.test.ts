import { expect, it } from "vitest";
import { type Draft, emptyDraft, reopened, sendingOf, withFailed, withStored, withText } from "./draft";

const contents = (messages: { content: string }[]) => messages.map(({ content }) => content);
const typed = (draft: Draft, text: string): Draft => ({ ...draft, text });

/** Each text is sent before the one before it has arrived. */
function hurry(...texts: string[]) {
  let draft = emptyDraft;
  for (const text of texts) [, draft] = sendingOf(typed(draft, text), null);
  return draft;
}

it("sends each text as a message of its own, in order", () => {
  const draft = hurry("one", "two", "three");
  expect(contents(draft.leaving)).toEqual(["one", "two", "three"]);
  expect(draft.leaving.reduce(withStored, draft)).toEqual(emptyDraft);
});

it.each<[string, (draft: Draft) => Draft]>([
  ["failed", (draft) => draft.leaving.reduce((now, message) => withFailed(now, message, 0), draft)],
  ["were under way at a reload", reopened],
])("keeps messages that %s apart, in order and before what was written since", (_, end) => {
  const returned = end(hurry("one", "two", "three"));
  expect(returned.text).toBe("one");
  expect(contents(sendingOf(returned, null)[0])).toEqual(["one", "two", "three"]);

  const beside = end(typed(hurry("one", "two"), "fou"));
  expect(beside.text).toBe("fou");
  expect(contents(sendingOf(typed(beside, "four"), null)[0])).toEqual(["one", "two", "four"]);
});

it("sends the same message again under the same identifier, and another one under its own", () => {
  const picture = { url: "https://files.test/chart.png", name: "chart.png" };
  const [[first], underWay] = sendingOf({ ...emptyDraft, text: "Hello", picture }, null);
  const failed = reopened(underWay);
  expect(sendingOf(typed(typed(failed, "Hello!"), "Hello "), null)[0]).toEqual([first]);
  expect(sendingOf(failed, "quoted")[0][0]?.id).not.toBe(first?.id);
  expect(sendingOf(typed(failed, "Hello!"), null)[0][0]?.id).not.toBe(first?.id);
});

it.each([
  ["on, unaware that a text came back", 300, ["oneT", "Two"], ["one", "Two"]],
  ["something else in its place", 300, ["Two"], ["one", "Two"]],
  ["it shorter", 300, ["on"], ["on"]],
  ["on after a look at it", 3000, ["one more"], ["one more"]],
])("with somebody who writes %s", (_, after, texts, sent) => {
  const underWay = hurry("one");
  const failed = underWay.leaving.reduce((draft, message) => withFailed(draft, message, 1000), underWay);
  const written = texts.reduce((draft, text) => withText(draft, text, 1000 + after), failed);
  expect(contents(sendingOf(written, null)[0])).toEqual(sent);
});
