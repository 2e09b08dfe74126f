// @vitest-environment jsdom
import { beforeEach, expect, it } from "vitest";
import { readDraft, saveDraft } from "./signal-draft";
import { blankSignal } from "./signal-form-schema";

// The tests share one sessionStorage, so a draft left by one would be read by the next.
beforeEach(() => sessionStorage.clear());

it("keeps an unfinished signal for the user who wrote it", () => {
  const form = { ...blankSignal("sell"), asset: "XAU/USD", stop_loss: 2400.5 };
  saveDraft("nadia", form);
  expect(readDraft("nadia")).toEqual(form);
  expect(readDraft("somebody else")).toEqual({});
});

// The first text fails to parse, and reading the owner of null throws; both end in the catch of
// readDraft. The other two parse but have no owner, so they match no user.
it.each(["{", "null", "[]", '"text"'])("starts blank when %s is stored", (text) => {
  sessionStorage.setItem("signal-draft", text);
  expect(readDraft("nadia")).toEqual({});
});
