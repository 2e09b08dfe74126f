import type { NotificationData } from "./push-message";

const appStore = "https://apps.apple.com/app/id413251709";
const playStore = "https://play.google.com/store/apps/details?id=net.metaquotes.metatrader5";

/** Where a click on a notification, or on one of its buttons, leads. */
export function clickTarget(action: string, data: Partial<NotificationData> | null, userAgent: string): string {
  if (action === "open_mt5") return /iPhone|iPad|iPod/.test(userAgent) ? appStore : playStore;
  if (action === "view_trade") return "/journal";
  if (action === "view_signal" && data?.signal_id) return `/signals/${data.signal_id}`;
  return data?.url || "/dashboard";
}

interface SiteWindow {
  navigate: (url: string) => Promise<SiteWindow | null>;
  focus: () => Promise<unknown>;
}

interface SiteWindows {
  matchAll: (which: { type: "window"; includeUncontrolled: boolean }) => Promise<readonly SiteWindow[]>;
  openWindow: (url: string) => Promise<unknown>;
}

/** Opens the target in a window of the site. Another site, and a window that can't be moved, get a new one. */
export async function openTarget(target: string, windows: SiteWindows, origin: string): Promise<void> {
  const address = new URL(target, origin);
  const [first] =
    address.origin === origin ? await windows.matchAll({ type: "window", includeUncontrolled: true }) : [];
  const moved = await first?.navigate(address.href).catch(() => null);
  if (moved) await moved.focus();
  else await windows.openWindow(address.href);
}
