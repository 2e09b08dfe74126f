import { createHash } from "node:crypto";

const googleSignIn = "https://accounts.google.com";

const originsOf = (addresses = "") =>
  addresses
    .split(/\s+/)
    .filter((address) => URL.canParse(address))
    .map((address) => new URL(address).origin);

/** The scripts that stand in a page itself. Data for search engines is none, though it looks like one. */
const inlineScripts = (page: string) =>
  Array.from(
    page.matchAll(/<script(?![^>]*(?:\ssrc=|application\/ld\+json))[^>]*>(.*?)<\/script>/gs),
    ([, text = ""]) => text,
  );

/**
 * Tells the browser whose scripts, frames and forms a built page accepts: ours, and those of the services that the
 * settings name. The page's own scripts count as long as nobody changes a letter of them.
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
  // The encoding has to stand among a page's first thousand letters, and the policy before all scripts.
  const encoding = /<meta charset="utf-8"\s*\/?>/i;
  if (!encoding.test(page)) throw new Error("A page doesn't name its encoding");
  return page.replace(encoding, (tag) => `${tag}<meta http-equiv="Content-Security-Policy" content="${content}">`);
}
