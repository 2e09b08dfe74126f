import { join } from "node:path";
import { settingsFrom } from "../backend/server/settings";
import { startBackend } from "../backend/server/start";
import { serveSite } from "../scripts/static-server";
import { testAddresses, testSite } from "./addresses";

const portOf = (address: string) => Number(new URL(address).port);

/** Starts backend and site once for all journeys. Prices move only when a journey says so. */
export default async function startSystem() {
  const settings = settingsFrom({ DATA_DIR: "memory", SITE_ORIGIN: testAddresses.site, RANDOM_PRICES: "off" });
  const backend = await startBackend({ ...settings, port: portOf(testAddresses.backend) });
  const folder = join(import.meta.dirname, "..", testSite, "client");
  const hosts = [
    await serveSite({ folder, port: portOf(testAddresses.site) }),
    await serveSite({ folder, port: portOf(testAddresses.shellSite), directories: false }),
  ];
  return async () => {
    for (const host of hosts) {
      host.closeAllConnections();
      host.close();
    }
    await backend.stop();
  };
}
