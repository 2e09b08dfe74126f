import { useEffect } from "react";
import { useVisitor } from "~/core/session/use-visitor";
import { isNativeApp, shellPlatform } from "./shell";

const attempts = 15;
const pause = 200;

/** The phone's platform, or null on a page that isn't the app. The shell may need a moment to declare itself. */
async function phonePlatform(): Promise<string | null> {
  for (let attempt = 0; attempt < attempts; attempt++) {
    if (isNativeApp()) return shellPlatform("android");
    await new Promise((done) => setTimeout(done, pause));
  }
  return null;
}

async function register(userId: string, ended: AbortSignal): Promise<void> {
  const platform = await phonePlatform();
  if (platform !== "android" || ended.aborted) return;
  const { registerDevice } = await import("./register-device");
  await registerDevice(userId, ended);
}

/** Has pushes sent to this phone for whoever is signed in. */
export function FcmRegistrar() {
  const userId = useVisitor()?.id;
  useEffect(() => {
    if (!userId) return;
    const run = new AbortController();
    register(userId, run.signal).catch((error) => console.warn("[FcmRegistrar] setup failed:", error));
    return () => run.abort();
  }, [userId]);
  return null;
}
