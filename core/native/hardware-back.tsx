import { cleanPath } from "~/core/locale/routing";
import { isAndroidShell } from "./shell";
import { listenUntil, useShellListener } from "./use-shell-listener";

/** Pages that people see as the top of the app. */
const exits = ["/", "/dashboard", "/marketplace", "/leaderboard", "/journal", "/settings", "/download", "/auth"];

/** Whether the phone's back button closes the app here instead of going back one page. */
export const leavesApp = (path: string, historyEntries: number): boolean =>
  historyEntries <= 1 || exits.includes(cleanPath(path));

export function HardwareBack() {
  useShellListener(isAndroidShell, async (ended) => {
    const { App } = await import("@capacitor/app");
    const presses = App.addListener("backButton", () => {
      if (leavesApp(window.location.pathname, window.history.length)) App.exitApp().catch(() => {});
      else window.history.back();
    });
    await listenUntil(ended, presses);
  });
  return null;
}
