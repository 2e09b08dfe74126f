import { rmSync } from "node:fs";
import { join } from "node:path";
import { madeOnce } from "../backend/made-once";
import { pageSettings } from "./site/page-settings";
import { lastingContent, readSiteContent, writeSiteContent } from "./site/site-content";
import { siteState } from "./sources";

/**
 * Builds the site when its sources, settings or content have changed; gives back its folder. Each state has a folder of
 * its own, so that a system that is running keeps its pages.
 */
export async function prepareSite(backendUrl?: string): Promise<string> {
  const content = await readSiteContent(backendUrl);
  const env = pageSettings(process.env);
  const state = siteState([env, lastingContent(content)]);
  const script = join(import.meta.dirname, "site/build-site.ts");
  const contentFolder = writeSiteContent(content);
  try {
    return join(await madeOnce({ kind: "site", state, keep: 20, script, args: [contentFolder], env }), "client");
  } finally {
    rmSync(contentFolder, { recursive: true });
  }
}
