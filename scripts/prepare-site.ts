import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { buildSite, type SiteSettings } from "./build-site";
import { pageSettings } from "./page-settings";
import { siteState } from "./sources";

/** Builds the site when its sources or settings have changed since the last time; gives back its folder. */
export async function prepareSite(settings: SiteSettings): Promise<string> {
  const root = join(import.meta.dirname, "..");
  const stamp = join(root, settings.folder, "state");
  const state = siteState({ ...settings, ...pageSettings(process.env) });
  if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== state) {
    console.log("Building the site (about half a minute) …");
    await buildSite(settings);
    writeFileSync(stamp, state);
  }
  return join(root, settings.folder, "client");
}
