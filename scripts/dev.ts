import { spawn } from "node:child_process";
import { join } from "node:path";
import { settingsFrom } from "../backend/server/settings";
import { startBackendProcess } from "./backend-process";
import { pageSettings } from "./site/page-settings";
import { readSiteContent, writeSiteContent } from "./site/site-content";

/** The whole system with hot reload of the pages. */
const { backend } = await startBackendProcess();
const backendUrl = `http://localhost:${settingsFrom(process.env).port}`;
const site = spawn(
  process.execPath,
  [
    join(import.meta.dirname, "../node_modules/@react-router/dev/bin.js"),
    "dev",
    "--host",
    "localhost",
    "--port",
    process.env.SITE_PORT ?? "4400",
    "--strictPort",
  ],
  {
    stdio: "inherit",
    env: {
      ...process.env,
      ...pageSettings(process.env),
      VITE_BACKEND_URL: backendUrl,
      SITE_CONTENT: writeSiteContent(await readSiteContent(backendUrl)),
    },
  },
);
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.on(signal, () => site.kill());
site.once("exit", (code) => {
  backend.kill();
  process.exit(code ?? 0);
});
