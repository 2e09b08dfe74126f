import { spawn } from "node:child_process";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { settingsFrom } from "../backend/server/settings";
import { startBackendProcess } from "./backend-process";
import { pageSettings } from "./site/page-settings";
import { readSiteContent, writeSiteContent } from "./site/site-content";

/** Runs the whole system, with hot reload of the pages. */
const { backend } = await startBackendProcess();
const backendUrl = `http://localhost:${settingsFrom(process.env).port}`;
const port = process.env.SITE_PORT ?? "4400";
const site = spawn(
  process.execPath,
  [
    join(import.meta.dirname, "../node_modules/@react-router/dev/bin.js"),
    "dev",
    "--host",
    "localhost",
    "--port",
    port,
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

// The first page takes a while, since everything is compiled for it. So it is requested now.
console.log("Getting the first page ready …");
const firstPage = (): Promise<Response> =>
  fetch(`http://localhost:${port}/`).catch(async () => {
    await wait(200);
    return firstPage();
  });
const { ok, status } = await firstPage();
console.log(
  ok ? `Ready: http://localhost:${port}/` : `The first page fails with status ${status}; what it says stands above.`,
);
