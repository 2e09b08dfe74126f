import { type ChildProcess, spawn } from "node:child_process";
import { join } from "node:path";

/** The backend runs beside the site: a slow query must not keep pages waiting. Resolves once it answers, and says who gets in. */
export function startBackendProcess(): Promise<{ backend: ChildProcess; people: string }> {
  const backend = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "backend.ts")], {
    stdio: ["ignore", "inherit", "inherit", "ipc"],
  });
  return new Promise((resolve) => {
    let isReady = false;
    backend.once("message", (people: string) => {
      isReady = true;
      resolve({ backend, people });
    });
    backend.once("exit", (code, signal) => {
      // A start that fails has said why by itself.
      const reason = signal ? `was killed by ${signal}` : `ended with status ${code}; its last words stand above`;
      if (signal || (isReady && code !== 0)) console.error(`Everything stops: the backend ${reason}.`);
      process.exit(code ?? 1);
    });
  });
}

/** Ends this process only after the backend has left its data folder, so that the next start finds it free. */
export function stopWith(backend: ChildProcess): void {
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.on(signal, () => backend.kill());
}
