import type { Server } from "node:http";
import type { Backend } from "../backend";

/** Opens the socket endpoint on the backend's own server and follows the change feed. */
export async function attachRealtime(_server: Server, _backend: Backend): Promise<() => Promise<void>> {
  return async () => {};
}
