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
  const { document, navigator, MutationObserver, HTMLElement } = window;
  const globals = { window, document, navigator, MutationObserver, HTMLElement, WebSocket };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  return window;
}
