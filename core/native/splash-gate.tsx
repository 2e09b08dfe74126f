import { useEffect } from "react";
import { hasShellBridge } from "./shell";

async function fadeOut(): Promise<void> {
  const { SplashScreen } = await import("@capacitor/splash-screen");
  await SplashScreen.hide({ fadeOutDuration: 200 });
}

/** Keeps the phone's splash screen up until the first page stands. */
export function SplashGate() {
  useEffect(() => {
    if (hasShellBridge()) fadeOut().catch(() => {});
  }, []);
  return null;
}
