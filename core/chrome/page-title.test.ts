/*
 * Pins down what the header derives from a path alone: the title `pageTitle` finds and whether
 * `hasWayBack` sees a page above. The last test runs `pageTitle` over all of `builtPaths`, so a
 * new page without a title fails until it gets one or joins the list.
 */
import { expect, it } from "vitest";
import { builtPaths } from "~/app/pages";
import { hasWayBack } from "./back-button";
import { pageTitle } from "./page-title";

// Names match by whole segments, so `/english` isn't the locale `/en` and `/provider-pricing`
// isn't `/provider`. The more specific path wins: `/community/groups/7/members` is "Members", not
// "Group Chat".
it.each([
  ["/", null],
  ["/en/", null],
  ["/profile", null],
  ["/es/signals/_/index.html", "Signal Details"],
  ["/signals-explorer/", "Signals"],
  ["/signals", "Signals"],
  ["/provider-pricing", "For Providers"],
  ["/provider/channel", "Provider"],
  ["/provider/followers", "Followers"],
  ["/journal-pricing", "Journal Plans"],
  ["/journal", "Journal"],
  ["/community/groups/7/members", "Members"],
  ["/community/groups/7", "Group Chat"],
  ["/onboarding-call", "Welcome"],
  ["/blog/feed.xml", "Blog Feed"],
  ["/english", null],
])("%s is titled %s", (path, title) => expect(pageTitle(path)).toBe(title));

// `/authors` stands here beside `/auth/verify` to show that a prefix has to end where a segment
// ends.
it.each([
  ["/", false],
  ["/dashboard", false],
  ["/auth/verify", false],
  ["/admin/users", false],
  ["/authors", true],
  ["/provider/followers", true],
  ["/journal/analytics/performance", true],
  ["/community/groups/7", false],
  ["/community/groups/7/members", true],
])("%s has a page above it: %s", (path, above) => expect(hasWayBack(path)).toBe(above));

// `toEqual` compares the order as well, so the list follows the order of `builtPaths`.
it("names every page but these, which show the brand", () => {
  const brand = ["/", "/reset-password", "/profile", "/unsubscribe", "/explore-live-signals", "/referrals"];
  expect(builtPaths.filter((path) => pageTitle(path) === null)).toEqual(brand);
});
