import { spawn } from "node:child_process";
import { once } from "node:events";
import { join } from "node:path";
import { madeOnce } from "../backend/made-once";
import { pageSettings } from "./page-settings";
import { siteState } from "./sources";

async function build(folder: string): Promise<void> {
  console.log("Building the site (some ten seconds) …");
  // In a process of its own, since the bundler changes the environment of the one it runs in.
  const run = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "build-site.ts"), folder], {
    stdio: "inherit",
    env: { ...process.env, NODE_ENV: "production" },
  });
  const [status] = await once(run, "exit");
  if (status !== 0) throw new Error("The site can't be built");
}

/**
 * Builds the site when its sources or settings have changed; gives back its folder. Each state has a folder of its own,
 * so that a system that is running keeps its pages.
 */
export async function prepareSite(): Promise<string> {
  const state = siteState(pageSettings(process.env));
  return join(await madeOnce({ kind: "site", state, keep: 20, make: build }), "client");
}
