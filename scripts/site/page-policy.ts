import { createHash } from "node:crypto";

const googleSignIn = "https://accounts.google.com";

const originsOf = (addresses = "") =>
  addresses
    .split(/\s+/)
    .filter((address) => URL.canParse(address))
    .map((address) => new URL(address).origin);

/** The texts of the scripts within a page. Data for search engines has the same tag, but is no script. */
const inlineScripts = (page: string) =>
  Array.from(
    page.matchAll(/<script(?![^>]*(?:\ssrc=|application\/ld\+json))[^>]*>(.*?)<\/script>/gs),
    ([, text = ""]) => text,
  );

/**
 * Adds the policy that tells the browser whose scripts, frames and forms a built page accepts: ours, and those of the
 * services in the settings. Scripts within the page are accepted by their hashes, and only as they were built.
 */
export function withPolicy(page: string, settings: Record<string, string>): string {
  const hashes = inlineScripts(page).map((text) => `'sha256-${createHash("sha256").update(text).digest("base64")}'`);
  const { VITE_GOOGLE_CLIENT_ID, VITE_CHART_WIDGET_SCRIPT, VITE_CHART_WIDGET_ORIGIN, VITE_CHART_WIDGET_HOSTS } =
    settings;
  const widget = [VITE_CHART_WIDGET_SCRIPT, VITE_CHART_WIDGET_ORIGIN, VITE_CHART_WIDGET_HOSTS].flatMap(originsOf);
  const services = [...new Set(VITE_GOOGLE_CLIENT_ID ? [googleSignIn, ...widget] : widget)];
  const frames = [...new Set([...services, ...originsOf(settings.VITE_ELITE_ONBOARDING_URL)])];
  const policy = {
    "script-src": ["'self'", ...new Set(hashes), ...services],
    "frame-src": frames.length > 0 ? frames : ["'none'"],
    "form-action": ["'self'"],
    "object-src": ["'none'"],
    "base-uri": ["'none'"],
  };
  const content = Object.entries(policy)
    .map(([part, sources]) => `${part} ${sources.join(" ")}`)
    .join("; ");
  // Browsers look for the encoding only at the beginning of a page, and the policy has to come before all scripts.
  const encoding = /<meta charset="utf-8"\s*\/?>/i;
  if (!encoding.test(page)) throw new Error("A page doesn't name its encoding");
  return page.replace(encoding, (tag) => `${tag}<meta http-equiv="Content-Security-Policy" content="${content}">`);
}
