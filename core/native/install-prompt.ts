/** What a browser sends that would install the site as an app. It is in no standard, so the types don't know it. */
export interface InstallPrompt extends Event {
  prompt: () => Promise<unknown>;
  userChoice: Promise<{ outcome: "accepted" | "dismissed" }>;
}

export interface InstallOffer {
  /** The browser's prompt, which can be shown once. */
  prompt: InstallPrompt | null;
  isInstallable: boolean;
  isInstalled: boolean;
}

export const noOffer: InstallOffer = { prompt: null, isInstallable: false, isInstalled: false };

let offer = noOffer;
const listeners = new Set<() => void>();

export const installOffer = (): InstallOffer => offer;

export function changeOffer(change: Partial<InstallOffer>): void {
  offer = { ...offer, ...change };
  for (const changed of listeners) changed();
}

export function watchOffer(changed: () => void): () => void {
  listeners.add(changed);
  return () => listeners.delete(changed);
}

export const runsAsApp = (): boolean =>
  window.matchMedia("(display-mode: standalone)").matches ||
  (navigator as { standalone?: boolean }).standalone === true;

/**
 * Keeps the browser's prompt for whoever asks for the app. The browser sends it once, soon after the visitor's first
 * page has loaded, and hardly ever again on the page where one can use it.
 */
export function keepInstallPrompt(): void {
  if (runsAsApp()) {
    changeOffer({ isInstalled: true });
    return;
  }
  window.addEventListener("beforeinstallprompt", (event) => {
    event.preventDefault();
    changeOffer({ prompt: event as InstallPrompt, isInstallable: true });
  });
  window.addEventListener("appinstalled", () => changeOffer({ prompt: null, isInstallable: false, isInstalled: true }));
}
