import { inAppPath } from "~/core/locale/in-app-path";
import { siteOrigin } from "~/core/settings";

/** The routing fields of a push. */
export interface PushRouteData {
  type?: string;
  id?: string;
  deepLink?: string;
}

const siteHosts = [new URL(siteOrigin).host, new URL(siteOrigin).host.replace(/^www\./, "")];

const normalised = (path: string): string | null => inAppPath(`/${path}`.replace(/\/{2,}/g, "/"));

/** The page that a link from outside means: an in-app path, a `vornacle:` link or an address of the public site. */
export function resolveDeepLink(link: string | null | undefined): string | null {
  const text = typeof link === "string" && link.trim();
  if (!text) return null;
  if (text.startsWith("/")) return normalised(text);
  if (!URL.canParse(text)) return null;
  const { protocol, host, pathname, search, hash } = new URL(text);
  // The custom scheme carries the first segment of the path where a host would stand.
  if (protocol === "vornacle:") return normalised(host + pathname + search + hash);
  if (/^https?:$/.test(protocol) && siteHosts.includes(host)) return normalised(pathname + search + hash);
  return null;
}

const withId: Record<string, string> = {
  signal: "/signals/",
  provider: "/p/",
  group: "/community/groups/",
  "chat-group": "/community/groups/",
  dm: "/community/dm/",
  "direct-message": "/community/dm/",
  forum: "/forum/",
  topic: "/forum/",
  stream: "/live/",
  live: "/live/",
};
const loneSurrogate = /\p{Surrogate}/u;
const withoutId = ["notifications", "dashboard", "journal", "marketplace"];

/** The page that a push leads to. Its own link wins over its type. */
export function pushDataToPath(data: PushRouteData | null | undefined): string | null {
  const linked = resolveDeepLink(data?.deepLink);
  if (linked || !data?.type) return linked;
  if (withoutId.includes(data.type)) return `/${data.type}`;
  const parent = Object.hasOwn(withId, data.type) ? withId[data.type] : undefined;
  // Half a character can't be encoded.
  if (!parent || !data.id || loneSurrogate.test(data.id)) return null;
  return parent + encodeURIComponent(data.id);
}
