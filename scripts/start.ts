import { settingsFrom } from "../backend/server/settings";
import { startBackendProcess, stopWith } from "./backend-process";
import { prepareSite } from "./prepare-site";
import { serveSite } from "./static-server";

const sitePort = Number(process.env.SITE_PORT ?? 4400);
const settings = settingsFrom(process.env);
const backendUrl = `http://localhost:${settings.port}`;

const accounts = ["follower", "trader", "pro", "elite", "provider", "moderator", "admin"];

// First of all, since it ends the start when the port or the data folder is in use.
console.log("Starting the backend (a few seconds the first time) …");
const backend = await startBackendProcess();
const folder = await prepareSite();
stopWith(backend);
try {
  await serveSite({ folder, port: sitePort, backendUrl: () => backendUrl });
} catch (error) {
  console.error(
    `The site can't start on port ${sitePort}: ${(error as Error).message}. Choose another with SITE_PORT.`,
  );
  process.exit(1);
}

console.log(`
  Vornacle is running.

  Site      http://localhost:${sitePort}
  Backend   ${backendUrl}
  Mails     ${backendUrl}/_dev/outbox

  Sign in as ${accounts.join("@, ")}@vornacle.test
  with the password ${settings.demoPassword}

  Ctrl+C stops it.
`);
