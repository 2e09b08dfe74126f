import { useEffect, useState } from "react";
import { patiently, phonePlatform } from "~/core/native/phone-platform";

export interface InstalledApp {
  /** As the shell calls it: "android". */
  platform: string;
  /** Null until it is known, and when the shell won't say. */
  version: string | null;
}

async function readVersion(): Promise<string> {
  const { App } = await import("@capacitor/app");
  return (await App.getInfo()).version;
}

/** The phone app that the page runs in; null in a browser, and until the shell has declared itself. */
export function useInstalledApp(): InstalledApp | null {
  const [app, setApp] = useState<InstalledApp | null>(null);
  useEffect(() => {
    const run = new AbortController();
    const look = async () => {
      const platform = await phonePlatform(run.signal);
      if (!platform || run.signal.aborted) return;
      setApp({ platform, version: null });
      const version = await patiently(readVersion, run.signal);
      if (!run.signal.aborted) setApp({ platform, version });
    };
    void look();
    return () => run.abort();
  }, []);
  return app;
}
