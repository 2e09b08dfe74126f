import { settingsFrom } from "../backend/server/settings";
import { startBackendProcess, stopWith } from "./backend-process";
import { prepareSite } from "./prepare-site";
import { serveSite } from "./static-server";

const sitePort = Number(process.env.SITE_PORT ?? 4400);
const settings = settingsFrom(process.env);

const accounts = ["follower", "trader", "pro", "elite", "provider", "moderator", "admin"];

// First of all, since it ends the start when the port or the data folder is in use.
console.log("Starting the backend (a few seconds the first time) …");
const backend = await startBackendProcess();
// The pages know their backend's address. A second system must not change those of one that is running.
const folder = await prepareSite({
  backendUrl: `http://localhost:${settings.port}`,
  folder: settings.port === 4401 ? "build" : `.cache/site-${settings.port}`,
});
stopWith(backend);
try {
  await serveSite({ folder, port: sitePort });
} catch (error) {
  console.error(
    `The site can't start on port ${sitePort}: ${(error as Error).message}. Choose another with SITE_PORT.`,
  );
  process.exit(1);
}

console.log(`
  Vornacle is running.

  Site      http://localhost:${sitePort}
  Backend   http://localhost:${settings.port}
  Mails     http://localhost:${settings.port}/_dev/outbox

  Sign in as ${accounts.join("@, ")}@vornacle.test
  with the password ${settings.demoPassword}

  Ctrl+C stops it.
`);
