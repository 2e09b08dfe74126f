// @vitest-environment jsdom
import { beforeEach, expect, it } from "vitest";
import { readSnapshot, saveSnapshot } from "./wizard-snapshot";

// Every user's snapshot goes under one storage key, so what one test saves would otherwise be read
// by the next.
beforeEach(() => sessionStorage.clear());

// Ben's id differs from the stored owner, so he gets a blank start.
it("keeps a half-filled application for the user who began it", () => {
  const begun = readSnapshot({ id: "ana", email: "ana@vornacle.test" });
  expect(begun).toMatchObject({ phase: "intro", currentStep: 1, data: { email: "ana@vornacle.test" } });
  const further = { ...begun, currentStep: 4, data: { ...begun.data, country: "Peru" } };
  saveSnapshot(further);
  expect(readSnapshot({ id: "ana" })).toEqual(further);
  expect(readSnapshot({ id: "ben", email: "ben@vornacle.test" })).toMatchObject({
    currentStep: 1,
    data: { email: "ben@vornacle.test", country: "" },
  });
});

// The first two throw and end in the catch; the third parses to a string whose `owner` is
// undefined, which isn't "ana".
it.each(["{", "null", '"text"'])("begins anew when %s is stored", (text) => {
  sessionStorage.setItem("vn_provider_wizard_v1", text);
  expect(readSnapshot({ id: "ana" }).phase).toBe("intro");
});
