import { toast } from "sonner";
import { getApkInstaller, InstallsNotAllowed, installApkUpdate } from "./apk-installer";

const openOutside = (url: string) => void window.open(url, "_system");

/** Installs an update with one toast that changes in place. The system's browser takes over where that fails. */
export async function runApkUpdate(url: string, version: string): Promise<void> {
  if (!getApkInstaller()) return openOutside(url);
  const downloading = (percent: number, id?: string | number) =>
    toast.loading(`Downloading v${version}… ${percent}%`, { id, duration: Number.POSITIVE_INFINITY });
  const id = downloading(0);
  try {
    await installApkUpdate(url, ({ percent }) => downloading(percent, id));
    toast.success("Ready — tap Install in the system prompt.", { id, duration: 8000 });
  } catch (error) {
    const again = { label: "Update", onClick: () => void runApkUpdate(url, version) };
    toast.error((error as Error | undefined)?.message || "Update failed", {
      id,
      duration: 10_000,
      action: error instanceof InstallsNotAllowed ? again : undefined,
    });
    setTimeout(openOutside, 1500, url);
  }
}
