import { isWithin } from "~/core/locale/routing";
import { adminNavGroups } from "./admin-nav-groups";
import type { StaffModuleKey } from "./staff-modules";

/** Pages that the menu doesn't show. */
const unlisted: [href: string, module: StaffModuleKey][] = [
  ["/admin/account-managers", "users"],
  ["/admin/api-keys", "settings"],
];

const modules = [
  ...adminNavGroups.flatMap(({ items }) => items.map(({ href, module }) => [href, module] as const)),
  ...unlisted,
].filter(([href]) => href !== "/admin");

/** A console address in the form in which it is compared: without a language, "/index.html" or a slash at its end. */
export const consolePath = (path: string): string =>
  path
    .replace(/^\/[a-z]{2}(-[A-Z]{2})?(?=\/|$)/, "")
    .replace(/\/index\.html$/, "/")
    .replace(/\/$/, "");

/** What a limited member must be granted to see a page; pages without a module are open to all staff. */
export function moduleKeyForPath(address: string): StaffModuleKey | undefined {
  const path = consolePath(address);
  if (path === "/admin" || path === "") return "dashboard";
  return modules.find(([href]) => isWithin(path, href))?.[1];
}

/** Whether a link of the menu leads to the page at this path, or to one above it. */
export const isActiveLink = (path: string, href: string): boolean =>
  href === "/admin" ? path === href : isWithin(path, href);
