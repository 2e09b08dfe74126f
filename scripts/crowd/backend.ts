import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { WebSocket } from "ws";
import { freePort, spawnBackend } from "../../backend/testing/backend-process";

const folder = mkdtempSync(join(tmpdir(), "vornacle-crowd-"));
const port = await freePort();
const url = `http://127.0.0.1:${port}`;
const backend = spawnBackend(port, { DATA_DIR: folder, SAMPLE_DATA: "on", DEMO_PASSWORD: "Vornacle-demo-1" });
backend.stderr?.pipe(process.stderr);
await new Promise((resolve) => backend.once("message", resolve));
const keys: { anon: string; service: string } = JSON.parse(readFileSync(join(folder, "keys.json"), "utf8"));

export async function endBackend(): Promise<void> {
  backend.kill();
  await new Promise((resolve) => backend.once("exit", resolve));
  rmSync(folder, { recursive: true, force: true });
}

interface Asked {
  method?: string;
  body?: unknown;
  token?: string;
  from?: string;
}

/** Sends a request as from the address `from`, which the backend counts as a network of its own. */
export async function ask(path: string, { method, body, token = keys.anon, from = "10.0.0.1" }: Asked = {}) {
  const answer = await fetch(url + path, {
    method: method ?? (body ? "POST" : "GET"),
    headers: {
      apikey: keys.anon,
      authorization: `Bearer ${token}`,
      "content-type": "application/json",
      "x-forwarded-for": from,
    },
    ...(body !== undefined && { body: JSON.stringify(body) }),
  });
  const text = await answer.text();
  return { status: answer.status, body: text ? JSON.parse(text) : null };
}

export const signIn = (email: string, password = "Vornacle-demo-1", from?: string) =>
  ask("/auth/v1/token?grant_type=password", { body: { email, password }, from });

/** The account that does everything at once, and in whose name the ordinary people come, too. */
export const { access_token: thief, user } = (await signIn("follower@vornacle.test")).body;
export const { access_token: reader } = (await signIn("trader@vornacle.test", undefined, "10.0.0.2")).body;

export const many = <T>(count: number, make: (at: number) => T): T[] =>
  Array.from({ length: count }, (_, at) => make(at));

export async function fill(table: string, rows: unknown[], atOnce = 5000): Promise<void> {
  for (let at = 0; at < rows.length; at += atOnce) {
    const { status, body } = await ask(`/rest/v1/${table}`, { body: rows.slice(at, at + atOnce), token: keys.service });
    if (status !== 201) throw new Error(JSON.stringify(body));
  }
}

export async function openSocket(from = "10.0.0.1"): Promise<WebSocket> {
  const socket = new WebSocket(`${url.replace("http", "ws")}/realtime/v1/websocket?apikey=${keys.anon}&vsn=2.0.0`, {
    headers: { "x-forwarded-for": from },
  });
  await new Promise((resolve) => socket.once("open", resolve));
  return socket.on("error", () => {});
}
