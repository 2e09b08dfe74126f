import { useState, useSyncExternalStore } from "react";
import { changeOffer, installOffer, noOffer, runsAsApp, watchOffer } from "~/core/native/install-prompt";
import { useHydrated } from "~/core/use-hydrated";

const isIOSDevice = () =>
  /iPad|iPhone|iPod/.test(navigator.userAgent) ||
  // an iPad that presents itself as a Mac
  (navigator.maxTouchPoints > 1 && navigator.userAgent.includes("Macintosh"));

/** Whether this device can install the site as an app, and what came of trying. */
export function usePwaInstall() {
  const { isInstallable, isInstalled } = useSyncExternalStore(watchOffer, installOffer, () => noOffer);
  const isInBrowser = useHydrated();
  const [isInstalling, setInstalling] = useState(false);
  const [installError, setInstallError] = useState<string>();

  /** True when the user has accepted. */
  async function install(): Promise<boolean> {
    const { prompt } = installOffer();
    if (!prompt) {
      setInstallError("Install prompt is not available right now. Try refreshing the page.");
      return false;
    }
    setInstalling(true);
    setInstallError(undefined);
    try {
      await prompt.prompt();
      const isAccepted = (await prompt.userChoice).outcome === "accepted";
      if (isAccepted) changeOffer({ isInstalled: true, isInstallable: false });
      return isAccepted;
    } catch (error) {
      setInstallError((error as Error).message || "Install failed. Please try again.");
      return false;
    } finally {
      // A prompt works only once. The browser may have sent a new one meanwhile, which is kept.
      if (installOffer().prompt === prompt) changeOffer({ prompt: null });
      setInstalling(false);
    }
  }

  const isIOS = isInBrowser && isIOSDevice();
  const isAndroid = isInBrowser && navigator.userAgent.includes("Android");
  return {
    isInstallable,
    isInstalled,
    isInstalling: isInstalling && !isInstalled,
    installError: isInstalled ? undefined : installError,
    install,
    isInBrowser,
    isIOS,
    isAndroid,
    isMobile: isIOS || isAndroid,
    isStandalone: isInBrowser && runsAsApp(),
  };
}
