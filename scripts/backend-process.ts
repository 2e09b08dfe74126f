import { type ChildProcess, spawn } from "node:child_process";
import { join } from "node:path";

/**
 * Starts the backend in a process of its own, so that a slow query doesn't keep pages waiting. Resolves once it
 * answers, with a text on who can sign in.
 */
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
      // Nothing to add when the start itself has failed: the backend has printed why.
      const reason = signal ? `was killed by ${signal}` : `ended with status ${code}; its last words stand above`;
      if (signal || (isReady && code !== 0)) console.error(`Everything stops: the backend ${reason}.`);
      process.exit(code ?? 1);
    });
  });
}

/**
 * Passes signals on to the backend. This process ends when the backend does, so that the next start finds its data
 * folder free.
 */
export function stopWith(backend: ChildProcess): void {
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.on(signal, () => backend.kill());
}
