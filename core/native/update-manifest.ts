import { apkDownloadUrl, siteOrigin } from "~/core/settings";

/** What the site says about the newest release of the Android app. */
export interface UpdateManifest {
  version?: string;
  apkUrl?: string;
  notes?: string;
}

const fetchManifest = () => fetch(`${siteOrigin}/api/download/version.json`, { cache: "no-store" });

/** For somebody who has asked for an update: throws an error that says why there is none. */
export async function requireUpdateManifest(): Promise<UpdateManifest & { version: string }> {
  const reply = await fetchManifest();
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  const manifest: UpdateManifest | null = await reply.json();
  if (!manifest?.version) throw new Error("manifest missing version");
  return { ...manifest, version: manifest.version };
}

/** Null when the site has no manifest. Some hosts then answer with a page instead. */
export async function readUpdateManifest(): Promise<UpdateManifest | null> {
  const reply = await fetchManifest();
  const isJson = (reply.headers.get("content-type") ?? "").toLowerCase().includes("json");
  return reply.ok && isJson ? reply.json() : null;
}

/**
 * The address of a release's package. If the manifest's address isn't https, the package could be swapped on its way,
 * and the site's own address is used.
 */
export function packageAddress({ apkUrl }: UpdateManifest): string {
  const isSafe = typeof apkUrl === "string" && URL.canParse(apkUrl) && new URL(apkUrl).protocol === "https:";
  return isSafe ? apkUrl : apkDownloadUrl;
}
