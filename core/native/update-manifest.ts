import { apkDownloadUrl, siteOrigin } from "~/core/settings";

/** What the site says about the newest release of the Android app. */
export interface UpdateManifest {
  version?: string;
  apkUrl?: string;
  notes?: string;
}

const fetchManifest = () => fetch(`${siteOrigin}/api/download/version.json`, { cache: "no-store" });

/** For whoever asked for it: says why there is none. */
export async function requireUpdateManifest(): Promise<UpdateManifest & { version: string }> {
  const reply = await fetchManifest();
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  const manifest: UpdateManifest | null = await reply.json();
  if (!manifest?.version) throw new Error("manifest missing version");
  return { ...manifest, version: manifest.version };
}

/** Null when the site has no manifest; a fallback page isn't one. */
export async function readUpdateManifest(): Promise<UpdateManifest | null> {
  const reply = await fetchManifest();
  const isJson = (reply.headers.get("content-type") ?? "").toLowerCase().includes("json");
  return reply.ok && isJson ? reply.json() : null;
}

/** Where the package of a release lies. One that could be swapped on its way is left for the site's own. */
export function packageAddress({ apkUrl }: UpdateManifest): string {
  const isSafe = typeof apkUrl === "string" && URL.canParse(apkUrl) && new URL(apkUrl).protocol === "https:";
  return isSafe ? apkUrl : apkDownloadUrl;
}
