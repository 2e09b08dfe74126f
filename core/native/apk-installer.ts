import { isAndroidShell, shellPlugin } from "./shell";
import { type Handle, removeQuietly } from "./use-shell-listener";

interface DownloadProgress {
  percent: number;
}

/** The shell's own plug-in that installs packages. */
export interface ApkInstaller {
  canRequestInstalls: () => Promise<{ allowed: boolean }>;
  openInstallPermissionSettings: () => Promise<void>;
  downloadAndInstall: (download: { url: string; filename: string }) => Promise<unknown>;
  addListener: (event: "downloadProgress", handler: (progress: DownloadProgress) => void) => Promise<Handle>;
}

/** The person has been taken to the phone's settings and is to try again afterwards. */
export class InstallsNotAllowed extends Error {
  override message = "Please allow Vornacle to install apps, then tap Update again.";
}

export const getApkInstaller = (): ApkInstaller | undefined =>
  isAndroidShell() ? (shellPlugin("ApkInstaller") as ApkInstaller | undefined) : undefined;

/** Downloads a package and starts the system's install prompt. */
export async function installApkUpdate(url: string, onProgress?: (progress: DownloadProgress) => void): Promise<void> {
  const installer = getApkInstaller();
  if (!installer) throw new Error("APK installer plugin unavailable");
  const { allowed } = await installer.canRequestInstalls();
  if (!allowed) {
    await installer.openInstallPermissionSettings();
    throw new InstallsNotAllowed();
  }
  const progress = onProgress && (await installer.addListener("downloadProgress", onProgress));
  try {
    await installer.downloadAndInstall({ url, filename: "vornacle-update.apk" });
  } finally {
    await removeQuietly(progress);
  }
}
