import type { AddressInfo } from "node:net";
import { serveSite } from "../scripts/static-server";
import { testAddresses } from "./addresses";
import { startTestBackend } from "./test-backend";

/**
 * Starts a backend and the site in `folder` on free ports, and returns a function that stops them. Prices don't move by
 * themselves.
 */
export async function startSystem(folder: string): Promise<() => Promise<void>> {
  const host = { folder, port: 0, backendUrl: () => testAddresses.backend };
  const sites = [await serveSite(host), await serveSite({ ...host, directories: false })] as const;
  const [site, shellSite] = sites.map((server) => `http://localhost:${(server.address() as AddressInfo).port}`);

  const { addresses, stop } = await startTestBackend(site);
  Object.assign(testAddresses, { site, shellSite, ...addresses });
  return async () => {
    for (const server of sites) {
      server.closeAllConnections();
      server.close();
    }
    await stop();
  };
}
