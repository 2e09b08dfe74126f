import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { type AddressInfo, createServer } from "node:net";

export async function freePort(): Promise<number> {
  const probe = createServer().listen(0, "127.0.0.1");
  await once(probe, "listening");
  const { port } = probe.address() as AddressInfo;
  probe.close();
  return port;
}

/** A backend that can be killed. It sends a message when it is ready. */
export const spawnBackend = (port: number, env: Record<string, string>): ChildProcess =>
  spawn(process.execPath, ["--import", "tsx", "scripts/backend.ts"], {
    env: { ...process.env, BACKEND_PORT: String(port), RANDOM_PRICES: "off", ...env },
    stdio: ["ignore", "ignore", "pipe", "ipc"],
  });
