import { spawn } from "node:child_process";
import { once } from "node:events";
import { join } from "node:path";

interface StartedBackend {
  addresses: { backend: string; serviceKey: string };
  stop: () => Promise<void>;
}

/** Starts a backend with the sample data on a free port. Links in its mails lead to the given site. */
export async function startTestBackend(site = ""): Promise<StartedBackend> {
  const backend = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "backend.ts"), site], {
    stdio: ["ignore", "inherit", "inherit", "ipc"],
  });
  const ended = once(backend, "exit");
  const [addresses] = await Promise.race([
    once(backend, "message"),
    ended.then(() => {
      throw new Error("The backend can't start");
    }),
  ]);
  const stop = async () => {
    backend.disconnect();
    await ended;
  };
  return { addresses, stop };
}
