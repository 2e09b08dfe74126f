/** The event by which a browser offers to install the site as an app. It is in no standard, so the types lack it. */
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
 * Keeps the browser's prompt until somebody asks for the app: the browser sends it once, soon after the visitor's first
 * page has loaded, which is rarely the page with the install button.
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
