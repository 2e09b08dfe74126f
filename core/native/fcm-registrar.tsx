/*
 * Starts the registration of an Android phone once a visitor's id is known, and aborts it when the
 * id changes or the component goes.
 */
import { useEffect } from "react";
import { useVisitor } from "~/core/session/use-visitor";
import { phonePlatform } from "./phone-platform";

async function register(userId: string, ended: AbortSignal): Promise<void> {
  const platform = await phonePlatform();
  // The visitor may have changed or signed out during the await above.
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
