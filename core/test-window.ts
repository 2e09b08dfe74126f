// @ts-expect-error: the package comes without types
import { JSDOM } from "jsdom";
import { vi } from "vitest";
import { WebSocket } from "ws";

/**
 * A browser's window for a test that runs the backend, too: the backend can't live among all of a browser's globals.
 * Our pages' client then speaks to that backend.
 */
export function openTestWindow(backendUrl: string): Window {
  const { window } = new JSDOM("", { url: "http://localhost:4400/" });
  vi.stubEnv("VITE_BACKEND_URL", backendUrl);
  for (const [name, value] of Object.entries({ window, document: window.document, WebSocket })) {
    vi.stubGlobal(name, value);
  }
  return window;
}
