/*
 * Runs both redirect rules on made-up devices and addresses, without a browser. `deviceWith`
 * builds a device from plain objects dressed as storages, which `entryTarget` reads and writes
 * like real ones, so a first visit leaves its mark for a later call on the same device.
 * `notFoundTarget` needs no device: it gets the parts of a parsed URL and a list with one static
 * page.
 */
import { expect, it } from "vitest";
import { entryTarget } from "./entry-redirect";
import { notFoundTarget } from "./not-found-redirect";

function storageWith(stored: Record<string, string>) {
  const storage = { ...stored } as Record<string, string>;
  // Properties defined this way are not enumerable, so `Object.keys` in `holdsSession` lists the
  // stored keys without these two methods.
  Object.defineProperties(storage, {
    getItem: { value: (key: string) => storage[key] ?? null },
    setItem: { value: (key: string, value: string) => Object.assign(storage, { [key]: value }) },
  });
  // Each call gives back the same object, so what `entryTarget` stores is still there the next
  // time.
  return () => storage as unknown as Storage;
}

const deviceWith = (stored: Record<string, string>, languages = ["en-GB"], inTab = {}) => ({
  storage: storageWith(stored),
  tabStorage: storageWith(inTab),
  languages,
});

const session = JSON.stringify({ access_token: "a-long-enough-token" });

// A session must be longer than 20 characters, so the row with exactly 20 counts as a first visit.
it.each([
  [{ "sb-127-auth-token": session }, "/en/dashboard/index.html"],
  [{ "sb-127-auth-token": "null", vn_has_seen_onboarding: "true" }, "/en/marketplace/index.html"],
  [{ "sb-127-auth-token": "x".repeat(20) }, "/en/index.html"],
  [{ "sb-127-auth-token-user": session }, "/en/index.html"],
  [{ vn_has_seen_onboarding: "true", vornacle_locale: "de" }, "/en/marketplace/index.html"],
  [{}, "/en/index.html"],
])("begins with %j at %s", (stored, target) => expect(entryTarget(deviceWith(stored))).toBe(target));

it("knows a session that lasts as long as its tab", () => {
  const device = deviceWith({}, [], { "sb-127-auth-token": session });
  expect(entryTarget(device)).toBe("/en/dashboard/index.html");
});

it("remembers the first visit, and lives with blocked storage", () => {
  const device = deviceWith({}, ["de", "fr"]);
  expect(entryTarget(device)).toBe("/en/index.html");
  expect(entryTarget(device)).toBe("/en/marketplace/index.html");
  const blocked = () => {
    throw new Error("blocked");
  };
  expect(entryTarget({ storage: blocked, tabStorage: blocked, languages: [] })).toBe("/en/index.html");
});

// The path keeps its escape and is encoded once more, so "a%2Fb" becomes "a%252Fb", and decoding
// the query once gives "a%2Fb" again.
it.each([
  ["/community/groups/abc/members", "/en/community/groups/_placeholder/members/index.html?__realId=abc"],
  ["/en/signals/abc?x=1#top", "/en/signals/_/index.html?x=1&__realId=abc#top"],
  ["/en/signals/abc/index.html", "/en/signals/_/index.html?__realId=abc"],
  ["/signals/a%2Fb", "/en/signals/_/index.html?__realId=a%252Fb"],
  ["/signals/", "/en/signals/index.html"],
  ["/signals/_/", "/en/signals/_/index.html"],
  ["/pricing", "/en/pricing/index.html"],
  ["/", "/en/index.html"],
  ["/logo.png", "/en/logo.png"],
  ["/en/unknown-page", "/en/index.html"],
  ["/en", "/en/index.html"],
  ["/provider/signals", "/en/provider/signals/index.html"],
  ["/en/provider/signals/?tab=open", "/en/provider/signals/index.html?tab=open"],
  ["/provider/signals-and-more", "/en/provider/_/index.html?__realId=signals-and-more"],
])("leads %s to %s", (from, to) => {
  const { pathname, search, hash } = new URL(from, "https://site.example");
  expect(notFoundTarget({ pathname, search, hash }, ["/provider/signals"])).toBe(to);
});
