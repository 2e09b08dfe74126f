import { builtPath, type Frame, pagesOf } from "../app/pages";
import { sampleIds } from "../backend/seed/sample-ids";
import type { Account } from "./visit";

/** The records for pages that show nothing without one. */
const records: Record<string, string> = {
  "signals/:id": sampleIds.openSignal,
  "s/:id": sampleIds.openSignal,
  "p/:id": sampleIds.provider,
  "u/:username": sampleIds.users.provider,
  "provider/:id": sampleIds.provider,
  "live/:id": sampleIds.liveStream,
  "community/groups/:id": sampleIds.group,
  "community/groups/:id/members": sampleIds.group,
  "community/dm/:userId": sampleIds.users.follower,
  "forum/:topicId": sampleIds.forumTopic,
  "blog/:slug": "half-a-percent",
};

/** The pages of a frame, with one address for each file. Others with the same file would show the same. */
function addressesOf(frame: Frame): string[] {
  const seen = new Set<string>();
  return pagesOf(frame)
    .filter(({ file }) => !seen.has(file) && seen.add(file))
    .map((page) => {
      const path = builtPath(page);
      const record = records[page.path];
      return record ? `${path}/?__realId=${record}` : path;
    })
    .map((path) => (path === "/" ? "/en/" : path));
}

/**
 * Pages that show providers little or nothing, by the beginning of their address, with the account that sees most of
 * them.
 */
const viewers: [start: string, Account][] = [
  ["/dashboard", "follower"],
  ["/my-feed", "follower"],
  ["/my-providers", "follower"],
  ["/journal", "follower"],
  ["/become-a-provider", "follower"],
  ["/portfolio", "pro"],
  ["/subscription", "pro"],
  ["/referrals", "elite"],
  ["/risk-management", "pro"],
];
const viewerOf = (address: string): Account => viewers.find(([start]) => address.startsWith(start))?.[1] ?? "provider";

export interface CheckedPage {
  address: string;
  /** The account that is signed in, if any. */
  as?: Account;
}

/** Every page of the site, opened by somebody for whom it has something to show. */
export const checkedPages: CheckedPage[] = [
  ...(["public", "auth", "none"] as const).flatMap(addressesOf).map((address) => ({ address })),
  ...addressesOf("signed-in").map((address) => ({ address, as: viewerOf(address) })),
  ...addressesOf("admin").map((address) => ({ address, as: "admin" as const })),
  // An article that was there when the site was built.
  { address: "/blog/read-a-track-record/" },
  // Providers have another dashboard.
  { address: "/dashboard", as: "provider" },
  // A provider as others see them, and the plans for somebody who already has the highest one.
  { address: `/provider/_/?__realId=${sampleIds.provider}`, as: "follower" },
  { address: "/subscription", as: "elite" },
  // Tabs that have more in them than the page's first one.
  { address: "/subscription?tab=platform", as: "follower" },
  { address: "/subscription?tab=payment", as: "follower" },
];
