/*
 * Checks which origin and legal address `pageSettings` derives from an environment, and that
 * applying it to its own result changes nothing.
 */
import { expect, it } from "vitest";
import { pageSettings } from "./page-settings";

it.each([
  ["the examples stay on a machine for one", { SITE_ORIGIN: "http://localhost:4400" }, "http://localhost:4400"],
  ["the older name works", { VITE_SITE_ORIGIN: "https://old.test" }, "https://old.test", ""],
  [
    "the newer one wins",
    { SITE_ORIGIN: "https://new.test/", VITE_SITE_ORIGIN: "https://old.test" },
    "https://new.test",
    "",
  ],
  [
    "support stands in for the others",
    { SITE_ORIGIN: "https://a.test", SUPPORT_EMAIL: "us@a.test" },
    "https://a.test",
    "us@a.test",
  ],
  ["without either all stays as it is", {}],
])("%s", (_case, env, VITE_SITE_ORIGIN?: string, VITE_LEGAL_EMAIL?: string) => {
  const { VITE_SITE_ORIGIN: origin, VITE_LEGAL_EMAIL: legal } = pageSettings(env);
  // A case that leaves out an expected value wants the setting to be absent. That differs from the
  // empty text, which a public site gets when it has no support address.
  expect([origin, legal]).toEqual([VITE_SITE_ORIGIN, VITE_LEGAL_EMAIL]);
  // The build applies this to its own result once more, which must change nothing.
  expect(pageSettings({ ...env, ...pageSettings(env) })).toEqual(pageSettings(env));
});
