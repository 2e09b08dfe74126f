import { type ChildProcess, spawn } from "node:child_process";
import { join } from "node:path";
import { settingsFrom } from "../backend/server/settings";
import { prepareSite } from "./prepare-site";
import { serveSite } from "./static-server";

const sitePort = Number(process.env.SITE_PORT ?? 4400);
const settings = settingsFrom(process.env);

/** The backend runs beside the site: a slow query must not keep pages waiting. Resolves once it answers. */
function startBackend(): Promise<ChildProcess> {
  const backend = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "backend.ts")], {
    stdio: ["ignore", "inherit", "inherit", "ipc"],
  });
  return new Promise((resolve) => {
    backend.once("message", () => resolve(backend));
    backend.once("exit", (code) => process.exit(code ?? 1));
  });
}

const accounts = ["follower", "trader", "pro", "elite", "provider", "moderator", "admin"];

const folder = await prepareSite({ backendUrl: `http://localhost:${settings.port}`, folder: "build" });
console.log("Starting the backend (a few seconds the first time) …");
const backend = await startBackend();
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
