import { readdirSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";
import { cachedBuild } from "../backend/testing/build-cache";
import { pageSettings } from "./site/page-settings";
import { lastingContent, readSiteContent, writeSiteContent } from "./site/site-content";
import { siteState } from "./sources";

/** Finds the folders of other builds that are still kept: pages that are open go on using their scripts. */
export const otherBuilds = (folder: string) => (): string[] => {
  const all = dirname(dirname(folder));
  return readdirSync(all, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => join(all, name, "client"))
    .filter((other) => other !== folder);
};

/**
 * Builds the site when its sources, settings or content have changed, and returns its folder. Each state has a folder
 * of its own, so that a running system keeps its pages.
 */
export async function prepareSite(backendUrl?: string): Promise<string> {
  const content = await readSiteContent(backendUrl);
  const env = pageSettings(process.env);
  const state = siteState([env, lastingContent(content)]);
  const script = join(import.meta.dirname, "site/build-site.ts");
  const contentFolder = writeSiteContent(content);
  try {
    return join(await cachedBuild({ kind: "site", state, keep: 20, script, args: [contentFolder], env }), "client");
  } finally {
    rmSync(contentFolder, { recursive: true });
  }
}
