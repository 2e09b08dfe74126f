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

/**
 * Returns the path of Chromium. Installs it where that is possible without asking, and otherwise says what is missing.
 */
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
 * Features to switch off. The first two draw the menu below the address bar, which takes as long as the pages
 * themselves. The driver switches off the others by itself, but Chromium heeds only the last such list, so they are
 * repeated here.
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

/** Opens a browser without a window. It sends no requests of its own to its maker. */
export const openBrowser = async (): Promise<Browser> =>
  driver.launch({
    executablePath: await findChromium(),
    args: [
      `--disable-features=${leftOut.join(",")}`,
      "--disable-background-networking",
      "--disable-component-update",
      "--disable-sync",
      "--no-first-run",
      // A made-up camera with a test picture, and no question before it is used.
      "--use-fake-device-for-media-stream",
      "--use-fake-ui-for-media-stream",
    ],
  });
