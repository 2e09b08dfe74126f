import { spawn } from "node:child_process";
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { serveSite } from "../scripts/static-server";
import { testAddresses } from "./addresses";

/** Starts a backend and the site in `folder` on free ports, and gives back what stops them. Prices stand still. */
export async function startSystem(folder: string): Promise<() => Promise<void>> {
  const host = { folder, port: 0, backendUrl: () => testAddresses.backend };
  const sites = [await serveSite(host), await serveSite({ ...host, directories: false })] as const;
  const [site, shellSite] = sites.map((server) => `http://localhost:${(server.address() as AddressInfo).port}`);

  const backend = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "backend.ts"), `${site}`], {
    stdio: ["ignore", "inherit", "inherit", "ipc"],
  });
  const ended = once(backend, "exit");
  const [addresses] = await Promise.race([
    once(backend, "message"),
    ended.then(() => {
      throw new Error("The backend can't start");
    }),
  ]);
  Object.assign(testAddresses, { site, shellSite, ...addresses });
  return async () => {
    for (const server of sites) {
      server.closeAllConnections();
      server.close();
    }
    backend.disconnect();
    await ended;
  };
}
