import { join } from "node:path";
import { madeOnce } from "../backend/made-once";
import { pageSettings } from "./page-settings";
import { siteState } from "./sources";

/**
 * Builds the site when its sources or settings have changed; gives back its folder. Each state has a folder of its own,
 * so that a system that is running keeps its pages.
 */
export async function prepareSite(): Promise<string> {
  const state = siteState(pageSettings(process.env));
  const script = join(import.meta.dirname, "build-site.ts");
  return join(await madeOnce({ kind: "site", state, keep: 20, script }), "client");
}
