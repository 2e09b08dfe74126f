/** The frame around a page; each is a layout route of its own that stays mounted between its pages. */
export type Frame = "public" | "auth" | "signed-in" | "admin" | "none";

/**
 * One entry of the list below. The list is checked with satisfies rather than annotated, so a
 * wrong key or frame fails to compile while the paths keep their literal types; annotated as
 * Page[], they would widen to string and the typed addresses would take any text after the slash.
 * The path is the public address and the file is where its code lies, and neither follows from the
 * other: "signals-explorer" is served by signals/explorer/page.tsx, and the four "blog/pillar/"
 * paths share blog/pillar/page.tsx. Changing a path changes the address, even if the file stays
 * where it is.
 */
interface Page {
  /** Without a leading slash; ":name" is an identifier. */
  path: string;
  /** The page's file below `app/`. */
  file: string;
  /**
   * Must be given for each entry: a page that wants no layout says "none", as "terms" does. The
   * address doesn't decide it, so look at the entry and not at its path: "signals/:id" is
   * "signed-in" while "s/:id" is "none", and "provider/:id" is "signed-in" while "p/:id" is
   * "none". The value is a label that pagesOf compares exactly; no session or role is looked at in
   * this module. Changing it moves the page from one result of pagesOf to another and leaves its
   * built path and its typed address as they were.
   */
  frame: Frame;
  /** The identifier under which a page with a dynamic address is built once for all. */
  sample?: string;
}

/** Every page of the site. Routes, prerendering, typed links, the fallback script and the page checks follow this list. */
export const pages = [
  { path: "", file: "landing/page.tsx", frame: "public" },

  { path: "auth", file: "auth/page.tsx", frame: "auth" },
  { path: "auth/verify", file: "auth/verify/page.tsx", frame: "auth" },
  { path: "reset-password", file: "auth/reset-password/page.tsx", frame: "auth" },
  { path: "get-started", file: "get-started/page.tsx", frame: "none" },
  { path: "join/:code", file: "join/page.tsx", frame: "none", sample: "_" },
  { path: "join-referral", file: "join-referral/page.tsx", frame: "none" },

  { path: "onboarding", file: "onboarding/page.tsx", frame: "signed-in" },
  { path: "profile-setup", file: "profile-setup/page.tsx", frame: "signed-in" },
  { path: "profile", file: "profile/page.tsx", frame: "signed-in" },

  { path: "activate", file: "activate/page.tsx", frame: "signed-in" },
  { path: "dashboard", file: "dashboard/page.tsx", frame: "signed-in" },
  { path: "signals-explorer", file: "signals/explorer/page.tsx", frame: "signed-in" },
  { path: "signals", file: "signals/page.tsx", frame: "signed-in" },
  { path: "signals/:id", file: "signals/signal/page.tsx", frame: "signed-in", sample: "_" },
  { path: "s/:id", file: "public-signal/page.tsx", frame: "none", sample: "_" },

  { path: "marketplace", file: "marketplace/page.tsx", frame: "public" },
  { path: "leaderboard", file: "leaderboard/page.tsx", frame: "public" },
  { path: "p/:id", file: "public-provider/page.tsx", frame: "none", sample: "_" },
  { path: "u/:username", file: "public-user/page.tsx", frame: "none", sample: "_" },
  { path: "features", file: "features/page.tsx", frame: "public" },
  { path: "pricing", file: "pricing/page.tsx", frame: "public" },
  { path: "download", file: "download/page.tsx", frame: "public" },
  { path: "about", file: "about/page.tsx", frame: "public" },
  { path: "contact", file: "contact/page.tsx", frame: "public" },
  { path: "blog", file: "blog/page.tsx", frame: "public" },
  { path: "blog/pillar/trading-education", file: "blog/pillar/page.tsx", frame: "public" },
  { path: "blog/pillar/signal-based-trading", file: "blog/pillar/page.tsx", frame: "public" },
  { path: "blog/pillar/execution-order-types", file: "blog/pillar/page.tsx", frame: "public" },
  { path: "blog/pillar/market-analysis", file: "blog/pillar/page.tsx", frame: "public" },
  { path: "blog/:slug", file: "blog/article/page.tsx", frame: "public", sample: "_placeholder" },
  { path: "testimonials", file: "testimonials/page.tsx", frame: "public" },
  { path: "releases", file: "releases/page.tsx", frame: "public" },
  { path: "brand", file: "brand/page.tsx", frame: "public" },
  { path: "resources", file: "resources/page.tsx", frame: "public" },
  { path: "glossary", file: "glossary/page.tsx", frame: "public" },
  { path: "api-docs", file: "api-docs/page.tsx", frame: "public" },
  { path: "knowledge/getting-started", file: "knowledge/getting-started/page.tsx", frame: "public" },
  { path: "knowledge/risk-management", file: "knowledge/risk-management/page.tsx", frame: "public" },
  { path: "knowledge/analyzing-signals", file: "knowledge/analyzing-signals/page.tsx", frame: "public" },
  { path: "knowledge/signal-tracking", file: "knowledge/signal-tracking/page.tsx", frame: "public" },
  { path: "knowledge/provider-profile", file: "knowledge/provider-profile/page.tsx", frame: "public" },
  { path: "knowledge/trade-journal", file: "knowledge/trade-journal/page.tsx", frame: "public" },
  { path: "how-vornacle-works", file: "how-vornacle-works/page.tsx", frame: "public" },
  { path: "how-signals-work", file: "how-signals-work/page.tsx", frame: "public" },
  { path: "what-are-trading-signals", file: "what-are-trading-signals/page.tsx", frame: "public" },
  { path: "is-vornacle-copy-trading", file: "is-vornacle-copy-trading/page.tsx", frame: "public" },
  { path: "is-vornacle-legit", file: "is-vornacle-legit/page.tsx", frame: "public" },
  { path: "what-is-vornacle", file: "what-is-vornacle/page.tsx", frame: "public" },
  { path: "why-signals-are-public", file: "why-signals-are-public/page.tsx", frame: "public" },
  { path: "provider-verification", file: "provider-verification/page.tsx", frame: "public" },
  { path: "provider-pricing", file: "provider-pricing/page.tsx", frame: "public" },
  { path: "journal-pricing", file: "journal-pricing/page.tsx", frame: "public" },
  { path: "compare", file: "compare/page.tsx", frame: "public" },
  { path: "compare/vornacle-vs-myfxbook", file: "compare/vornacle-vs-myfxbook/page.tsx", frame: "public" },
  {
    path: "compare/vornacle-vs-telegram-groups",
    file: "compare/vornacle-vs-telegram-groups/page.tsx",
    frame: "public",
  },
  { path: "compare/vornacle-vs-copy-trading", file: "compare/vornacle-vs-copy-trading/page.tsx", frame: "public" },
  { path: "unsubscribe", file: "unsubscribe/page.tsx", frame: "none" },
  { path: "completed-signals-demo", file: "completed-signals-demo/page.tsx", frame: "none" },
  { path: "explore-live-signals", file: "explore-live-signals/page.tsx", frame: "none" },
  { path: "terms", file: "terms/page.tsx", frame: "none" },
  { path: "privacy", file: "privacy/page.tsx", frame: "none" },
  { path: "cookies", file: "cookies/page.tsx", frame: "none" },
  { path: "risk-disclosure", file: "risk-disclosure/page.tsx", frame: "none" },
  { path: "provider-code-of-conduct", file: "provider-code-of-conduct/page.tsx", frame: "none" },
  { path: "trade-journal", file: "trade-journal/page.tsx", frame: "public" },
  { path: "tools", file: "tools/page.tsx", frame: "public" },
  { path: "tools/pip-calculator", file: "tools/pip-calculator/page.tsx", frame: "public" },
  { path: "tools/position-size-calculator", file: "tools/position-size-calculator/page.tsx", frame: "public" },
  { path: "tools/risk-reward-calculator", file: "tools/risk-reward-calculator/page.tsx", frame: "public" },
  { path: "tools/profit-calculator", file: "tools/profit-calculator/page.tsx", frame: "public" },
  { path: "tools/margin-calculator", file: "tools/margin-calculator/page.tsx", frame: "public" },
  { path: "tools/drawdown-calculator", file: "tools/drawdown-calculator/page.tsx", frame: "public" },
  { path: "tools/market-hours", file: "tools/market-hours/page.tsx", frame: "public" },
  { path: "tools/prop-firm-calculator", file: "tools/prop-firm-calculator/page.tsx", frame: "public" },
  { path: "tools/trading-budget-planner", file: "tools/trading-budget-planner/page.tsx", frame: "public" },
  { path: "tools/compound-calculator", file: "tools/compound-calculator/page.tsx", frame: "public" },

  { path: "journal", file: "journal/page.tsx", frame: "signed-in" },
  { path: "journal/analytics/performance", file: "journal/performance/page.tsx", frame: "signed-in" },
  { path: "journal/analytics/execution", file: "journal/execution/page.tsx", frame: "signed-in" },
  { path: "journal/analytics/provider-fit", file: "journal/provider-fit/page.tsx", frame: "signed-in" },
  { path: "settings", file: "settings/page.tsx", frame: "signed-in" },
  { path: "onboarding-call", file: "onboarding-call/page.tsx", frame: "signed-in" },
  { path: "help", file: "help/page.tsx", frame: "signed-in" },
  { path: "portfolio", file: "portfolio/page.tsx", frame: "signed-in" },
  { path: "community", file: "community/page.tsx", frame: "signed-in" },
  { path: "community/bookmarks", file: "community/bookmarks/page.tsx", frame: "signed-in" },
  { path: "community/join", file: "community/join/page.tsx", frame: "signed-in" },
  { path: "community/explore", file: "community/explore/page.tsx", frame: "signed-in" },
  { path: "community/groups", file: "community/groups/page.tsx", frame: "signed-in" },
  { path: "community/groups/:id", file: "community/groups/group/page.tsx", frame: "signed-in", sample: "_placeholder" },
  {
    path: "community/groups/:id/members",
    file: "community/groups/members/page.tsx",
    frame: "signed-in",
    sample: "_placeholder",
  },
  { path: "community/dm", file: "community/dm/page.tsx", frame: "signed-in" },
  { path: "community/dm/:userId", file: "community/dm/thread/page.tsx", frame: "signed-in", sample: "_placeholder" },
  { path: "forum", file: "forum/page.tsx", frame: "signed-in" },
  { path: "forum/:topicId", file: "forum/room/page.tsx", frame: "signed-in", sample: "_placeholder" },
  { path: "my-providers", file: "my-providers/page.tsx", frame: "signed-in" },
  { path: "alert-settings", file: "alert-settings/page.tsx", frame: "signed-in" },
  { path: "risk-management", file: "risk-management/page.tsx", frame: "signed-in" },
  { path: "charts", file: "charts/page.tsx", frame: "signed-in" },
  { path: "live", file: "live/page.tsx", frame: "signed-in" },
  { path: "live/:id", file: "live/stream/page.tsx", frame: "signed-in", sample: "_" },
  { path: "subscription", file: "subscription/page.tsx", frame: "signed-in" },
  { path: "referrals", file: "referrals/page.tsx", frame: "signed-in" },
  { path: "appeals", file: "appeals/page.tsx", frame: "signed-in" },
  { path: "my-feed", file: "my-feed/page.tsx", frame: "signed-in" },
  { path: "ea-setup", file: "ea-setup/page.tsx", frame: "signed-in" },
  { path: "provider/signals", file: "provider/signals/page.tsx", frame: "signed-in" },
  { path: "provider/performance", file: "provider/performance/page.tsx", frame: "signed-in" },
  { path: "provider/followers", file: "provider/followers/page.tsx", frame: "signed-in" },
  { path: "provider/earnings", file: "provider/earnings/page.tsx", frame: "signed-in" },
  { path: "provider/journal", file: "provider/journal/page.tsx", frame: "signed-in" },
  { path: "provider/tutorials", file: "provider/tutorials/page.tsx", frame: "signed-in" },
  { path: "provider/live-stream", file: "provider/live-stream/page.tsx", frame: "signed-in" },
  { path: "provider/settings", file: "provider/settings/page.tsx", frame: "signed-in" },
  { path: "provider/channel", file: "provider/channel/page.tsx", frame: "signed-in" },
  { path: "provider/:id", file: "provider/profile/page.tsx", frame: "signed-in", sample: "_" },
  { path: "become-a-provider", file: "become-a-provider/page.tsx", frame: "signed-in" },
  { path: "my-application", file: "my-application/page.tsx", frame: "signed-in" },
  { path: "notifications", file: "notifications/page.tsx", frame: "signed-in" },

  { path: "admin", file: "admin/page.tsx", frame: "admin" },
  { path: "admin/analytics", file: "admin/analytics/page.tsx", frame: "admin" },
  { path: "admin/growth", file: "admin/growth/page.tsx", frame: "admin" },
  { path: "admin/health", file: "admin/health/page.tsx", frame: "admin" },
  { path: "admin/engine-health", file: "admin/engine-health/page.tsx", frame: "admin" },
  { path: "admin/users", file: "admin/users/page.tsx", frame: "admin" },
  { path: "admin/roles", file: "admin/roles/page.tsx", frame: "admin" },
  { path: "admin/permissions", file: "admin/permissions/page.tsx", frame: "admin" },
  { path: "admin/kyc", file: "admin/kyc/page.tsx", frame: "admin" },
  { path: "admin/providers", file: "admin/providers/page.tsx", frame: "admin" },
  { path: "admin/provider-applications", file: "admin/provider-applications/page.tsx", frame: "admin" },
  { path: "admin/provider-performance", file: "admin/provider-performance/page.tsx", frame: "admin" },
  { path: "admin/tiers", file: "admin/tiers/page.tsx", frame: "admin" },
  { path: "admin/revenue-share", file: "admin/revenue-share/page.tsx", frame: "admin" },
  { path: "admin/content", file: "admin/content/page.tsx", frame: "admin" },
  { path: "admin/moderation", file: "admin/moderation/page.tsx", frame: "admin" },
  { path: "admin/content-appeals", file: "admin/content-appeals/page.tsx", frame: "admin" },
  { path: "admin/content-protection", file: "admin/content-protection/page.tsx", frame: "admin" },
  { path: "admin/blog-engine", file: "admin/blog-engine/page.tsx", frame: "admin" },
  { path: "admin/reports", file: "admin/reports/page.tsx", frame: "admin" },
  { path: "admin/enforcement", file: "admin/enforcement/page.tsx", frame: "admin" },
  { path: "admin/appeals", file: "admin/appeals/page.tsx", frame: "admin" },
  { path: "admin/fraud", file: "admin/fraud/page.tsx", frame: "admin" },
  { path: "admin/abuse-detection", file: "admin/abuse-detection/page.tsx", frame: "admin" },
  { path: "admin/payments", file: "admin/payments/page.tsx", frame: "admin" },
  { path: "admin/payments-hub", file: "admin/payments-hub/page.tsx", frame: "admin" },
  { path: "admin/payment-settings", file: "admin/payment-settings/page.tsx", frame: "admin" },
  { path: "admin/payment-gateways", file: "admin/payment-gateways/page.tsx", frame: "admin" },
  { path: "admin/payment-recovery", file: "admin/payment-recovery/page.tsx", frame: "admin" },
  { path: "admin/payouts", file: "admin/payouts/page.tsx", frame: "admin" },
  { path: "admin/refunds", file: "admin/refunds/page.tsx", frame: "admin" },
  { path: "admin/transaction-monitoring", file: "admin/transaction-monitoring/page.tsx", frame: "admin" },
  { path: "admin/revenue", file: "admin/revenue/page.tsx", frame: "admin" },
  { path: "admin/financial-reports", file: "admin/financial-reports/page.tsx", frame: "admin" },
  { path: "admin/subscriptions", file: "admin/subscriptions/page.tsx", frame: "admin" },
  { path: "admin/settings", file: "admin/settings/page.tsx", frame: "admin" },
  { path: "admin/system-alerts", file: "admin/system-alerts/page.tsx", frame: "admin" },
  { path: "admin/audit-log", file: "admin/audit-log/page.tsx", frame: "admin" },
  { path: "admin/experiments", file: "admin/experiments/page.tsx", frame: "admin" },
  { path: "admin/api-sources", file: "admin/api-sources/page.tsx", frame: "admin" },
  { path: "admin/staff", file: "admin/staff/page.tsx", frame: "admin" },
  { path: "admin/forum", file: "admin/forum/page.tsx", frame: "admin" },
  { path: "admin/live-chat", file: "admin/live-chat/page.tsx", frame: "admin" },
  { path: "admin/live-streams", file: "admin/live-streams/page.tsx", frame: "admin" },
  { path: "admin/announcements", file: "admin/announcements/page.tsx", frame: "admin" },
  { path: "admin/testimonials", file: "admin/testimonials/page.tsx", frame: "admin" },
  { path: "admin/campaigns", file: "admin/campaigns/page.tsx", frame: "admin" },
  { path: "admin/account-managers", file: "admin/account-managers/page.tsx", frame: "admin" },
  { path: "admin/api-keys", file: "admin/api-keys/page.tsx", frame: "admin" },
] as const satisfies Page[];

/** "/signals/:id" as a type that takes any identifier. */
type Filled<Path extends string> = Path extends `${infer Before}:${string}/${infer After}`
  ? `${Before}${string}/${Filled<After>}`
  : Path extends `${infer Before}:${string}`
    ? `${Before}${string}`
    : Path;

/**
 * Adds to the types of the addresses module from here, so that addresses can be checked against
 * the page list without that module having to import it. These are types alone and leave nothing
 * behind at run time. The relative path must resolve to the very module that is meant, so if that
 * file or this one moves, the line has to follow. It extends the module only because this file is
 * a module itself, with exports of its own, and it counts for the whole program once this file is
 * part of the compilation.
 */
declare module "../core/locale/addresses" {
  // This has to be an interface, since declarations of one interface merge, while a type alias of
  // the same name would clash. The name must match exactly: with another spelling, TypeScript
  // would declare a new interface beside SitePages, and SitePages would gain no address. The
  // property can't be declared elsewhere with a different type either, as merged declarations must
  // agree. A new page needs no edit here, because the property is derived from the list.
  interface SitePages {
    /**
     * The union of the site's addresses. Filled treats each path by itself, and the slash is put
     * in front afterwards: "pricing" gives "/pricing", and the empty landing path gives "/".
     * "signals/:id" has no slash after its identifier, so the second branch makes it "/signals/"
     * plus any string. "community/groups/:id/members" takes the first branch: the text before the
     * colon, any string, then Filled again on "members". Any string includes an empty one and one
     * with slashes, so the type says nothing about whether an identifier is well formed.
     */
    address: `/${Filled<(typeof pages)[number]["path"]>}`;
  }
}

/**
 * The same array seen through the wider type. In the literal types of pages, an entry such as
 * "pricing" has no sample property at all, so reading sample across the union wouldn't compile; as
 * a Page it is simply optional. It must be readonly, because as const makes pages a readonly
 * tuple, which can't be assigned to a mutable array. Nothing is copied, so builtPaths and pagesOf
 * read one list in one order. The typed addresses are derived from pages instead, since the
 * literal paths are lost here.
 */
const all: readonly Page[] = pages;

/** The path under which a page is built, without a last slash. */
export const builtPath = ({ path, sample = "_" }: Page): string => `/${path.replace(/:\w+/, sample)}`;

/**
 * One address for each page, in list order, worked out once when the module loads. The landing
 * page gives "/", "signals/:id" with the sample "_" gives "/signals/_", and
 * "community/groups/:id/members" gives "/community/groups/_placeholder/members". The pattern has
 * no global flag, so only the first identifier in a path is filled, and its name ends at the first
 * character that isn't a letter, digit or underscore. A sample must differ from the fixed names
 * beside it: "settings" as the sample of "provider/:id" would put "/provider/settings" in the list
 * twice.
 */
export const builtPaths = all.map(builtPath);

/**
 * Gives the pages of one frame as a new array, in list order. Since an entry has exactly one
 * frame, the results for the five frames don't overlap and together make up the whole list; for
 * "auth" the result holds "auth", "auth/verify" and "reset-password". "none" is matched like the
 * other values and gives the pages without a frame, not an empty result. The caller may sort or
 * cut the array, but its entries are the very objects held in pages, so a change to one of them
 * would show in later calls.
 */
export const pagesOf = (frame: Frame): Page[] => all.filter((page) => page.frame === frame);
