/*
 * Checks how addresses lead to modules and menu links, with fixed examples and with the real lists
 * of pages and links, so new entries are covered too.
 */
import { expect, it } from "vitest";
import { pagesOf } from "~/app/pages";
import { adminNavGroups } from "./admin-nav-groups";
import { isActiveLink, moduleKeyForPath } from "./module-key-for-path";

// "/admin/content-protection" guards against matching by leading characters, which would give
// `content`.
it.each([
  ["/admin", "dashboard"],
  ["/en", "dashboard"],
  ["/admin/", "dashboard"],
  ["/admin/index.html", "dashboard"],
  ["/en/admin/users/", "users"],
  ["/pt-BR/admin/users/index.html", "users"],
  ["/admin/kyc/7", "kyc"],
  ["/admin/payments-hub", "payments"],
  ["/admin/content-protection", "moderation"],
  ["/admin/account-managers", "users"],
  ["/admin/api-keys", "settings"],
  ["/admin/nowhere", undefined],
])("%s belongs to %s", (path, module) => expect(moduleKeyForPath(path)).toBe(module));

it("gives every page of the console a module, so that none is open by mistake", () => {
  // Comparing with an empty list makes a failure name the pages concerned. Their paths come
  // without the leading slash.
  expect(pagesOf("admin").filter(({ path }) => !moduleKeyForPath(`/${path}`))).toEqual([]);
});

it("lights one link of the menu on each page", () => {
  const links = adminNavGroups.flatMap(({ items }) => items.map(({ href }) => href));
  for (const path of links) expect(links.filter((href) => isActiveLink(path, href))).toEqual([path]);
});
