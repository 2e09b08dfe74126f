import { settingsFrom } from "../backend/server/settings";
import { startBackendProcess } from "./backend-process";
import { prepareSite } from "./prepare-site";
import { serveSite } from "./static-server";

const sitePort = Number(process.env.SITE_PORT ?? 4400);
const settings = settingsFrom(process.env);

const accounts = ["follower", "trader", "pro", "elite", "provider", "moderator", "admin"];

const folder = await prepareSite({ backendUrl: `http://localhost:${settings.port}`, folder: "build" });
console.log("Starting the backend (a few seconds the first time) …");
const backend = await startBackendProcess();
try {
  await serveSite({ folder, port: sitePort });
} catch (error) {
  console.error(
    `The site can't start on port ${sitePort}: ${(error as Error).message}. Choose another with SITE_PORT.`,
  );
  backend.kill();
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
