import { spawn } from "node:child_process";
import { once } from "node:events";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { type Browser, chromium as driver } from "playwright-core";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

function onPath(name: string): string | undefined {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders
    .map((folder) => join(folder, name))
    .find((file) => {
      try {
        accessSync(file, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });
}

const find = () => process.env.CHROMIUM_PATH ?? names.map(onPath).find(Boolean);

async function packages(...args: string[]): Promise<void> {
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  await once(spawn("apt-get", ["-qq", ...args], { stdio: "inherit", env }), "exit");
}

/** Gives the path of Chromium. Installs it where that is possible without asking, else says what is missing. */
export async function findChromium(): Promise<string> {
  const found = find();
  if (found) return found;
  if (process.getuid?.() === 0 && onPath("apt-get")) {
    console.log("Installing Chromium for the journeys …");
    await packages("update");
    await packages("install", "-y", "--no-install-recommends", "chromium");
  }
  const installed = find();
  if (!installed) throw new Error("The journeys need Chromium. Install it, or name it with CHROMIUM_PATH.");
  return installed;
}

/**
 * What the browser leaves out. The first two draw the menu below its address bar, which takes as long as the pages
 * themselves. The others are those that its driver leaves out, too: only the last such list counts.
 */
const leftOut = [
  "WebUIOmniboxPopup",
  "WebUIOmniboxAimPopup",
  "AvoidCorsURLLoaderRestartOnRedirect",
  "AvoidUnnecessaryBeforeUnloadCheckSync",
  "DestroyProfileOnBrowserClose",
  "HttpsFirstBalancedModeAutoEnable",
  "HttpsUpgrades",
  "MediaRouter",
  "NetworkTimeServiceQuerying",
  "OptimizationHints",
  "PaintHolding",
  "PreconnectToSearch",
  "ThirdPartyStoragePartitioning",
];

/** Opens a browser without a window, which asks nothing of its maker's servers. */
export const openBrowser = async (): Promise<Browser> =>
  driver.launch({
    executablePath: await findChromium(),
    args: [
      `--disable-features=${leftOut.join(",")}`,
      "--disable-background-networking",
      "--disable-component-update",
      "--disable-sync",
      "--no-first-run",
      // A camera that shows a test picture, and no question about it.
      "--use-fake-device-for-media-stream",
      "--use-fake-ui-for-media-stream",
    ],
  });
