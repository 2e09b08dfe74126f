import { App } from "@capacitor/app";
import { toast } from "sonner";
import { compareVersions } from "./compare-versions";
import { runApkUpdate } from "./run-apk-update";
import { packageAddress, readUpdateManifest } from "./update-manifest";
import { listenUntil } from "./use-shell-listener";

/** Offers a newer version now and at every return to the app, each version once. */
export async function offerUpdates(ended: AbortSignal): Promise<void> {
  let announced = "";

  const check = async () => {
    const { version: installed } = await App.getInfo();
    const manifest = await readUpdateManifest();
    const version = manifest?.version;
    if (!version || ended.aborted || version === announced || !compareVersions(version, installed)) return;
    // No `await` may stand between the test above and this line, or two checks at the same time would both announce the
    // version.
    announced = version;
    toast(`Vornacle v${version} is available`, {
      description: manifest.notes ?? "A newer build is available with fixes and improvements.",
      duration: 30_000,
      action: { label: "Update", onClick: () => void runApkUpdate(packageAddress(manifest), version) },
    });
  };
  const tryCheck = () => void check().catch((error) => console.warn("[update-checker]", error));

  tryCheck();
  const returns = App.addListener("appStateChange", ({ isActive }) => {
    if (isActive) tryCheck();
  });
  await listenUntil(ended, returns);
}
