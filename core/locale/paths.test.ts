/*
 * Checks by table that differently written paths compare as one, that English links get no prefix,
 * and that text leading off the site yields null.
 */
import { expect, it } from "vitest";
import { inAppPath } from "./in-app-path";
import { cleanPath, withLocale } from "./routing";

it.each([
  ["/en/dashboard/index.html", "/dashboard"],
  ["/dashboard/", "/dashboard"],
  ["/en", "/"],
  ["/en/index.html", "/"],
  ["/", "/"],
  ["/english", "/english"],
  ["/es/provider/signals", "/provider/signals"],
])("compares %s as %s", (path, clean) => expect(cleanPath(path)).toBe(clean));

it("writes a prefix for other languages only", () => {
  expect([withLocale("/dashboard", "en"), withLocale("/dashboard", "es"), withLocale("/", "es")]).toEqual([
    "/dashboard",
    "/es/dashboard",
    "/es",
  ]);
});

// The backslash in the search address passes because only the part before "?" is tested for it.
// "/.//evil.example" is caught last, once parsing has turned its path into "//evil.example".
it.each([
  ["/signals/abc?x=1#top", true],
  ["/search?q=a\\b", true],
  ["/\\evil.example", false],
  ["//evil.example", false],
  ["/\t/evil.example", false],
  ["/\n/evil.example", false],
  ["/.//evil.example", false],
  ["https://evil.example/", false],
  ["dashboard", false],
  ["", false],
  [null, false],
])("decides whether %j stays on this site", (text, stays) => expect(inAppPath(text)).toBe(stays ? text : null));
