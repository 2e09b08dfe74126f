import { type ChildProcess, spawn } from "node:child_process";
import { join } from "node:path";

/** The backend runs beside the site: a slow query must not keep pages waiting. Resolves once it answers. */
export function startBackendProcess(): Promise<ChildProcess> {
  const backend = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "backend.ts")], {
    stdio: ["ignore", "inherit", "inherit", "ipc"],
  });
  return new Promise((resolve) => {
    backend.once("message", () => resolve(backend));
    backend.once("exit", (code) => process.exit(code ?? 1));
  });
}
