import { apkDownloadUrl, siteOrigin } from "~/core/settings";

/** What the site says about the newest release of the Android app. */
export interface UpdateManifest {
  version?: string;
  apkUrl?: string;
  notes?: string;
}

/** Null when the site has no manifest; a fallback page isn't one. */
export async function readUpdateManifest(): Promise<UpdateManifest | null> {
  const reply = await fetch(`${siteOrigin}/api/download/version.json`, { cache: "no-store" });
  const isJson = (reply.headers.get("content-type") ?? "").toLowerCase().includes("json");
  return reply.ok && isJson ? reply.json() : null;
}

/** Where the package of a release lies. One that could be swapped on its way is left for the site's own. */
export function packageAddress({ apkUrl }: UpdateManifest): string {
  const isSafe = typeof apkUrl === "string" && URL.canParse(apkUrl) && new URL(apkUrl).protocol === "https:";
  return isSafe ? apkUrl : apkDownloadUrl;
}
