import type { ChildProcess } from "node:child_process";
import { once } from "node:events";
import { chmodSync, mkdtempSync, readFileSync, rmSync, statSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { freePort, spawnBackend } from "../testing/backend-process";

const dataDir = mkdtempSync(join(tmpdir(), "vornacle-restart-"));
const processes: ChildProcess[] = [];

const start = (port: number) => {
  const backend = spawnBackend(port, { DATA_DIR: dataDir });
  processes.push(backend);
  return backend;
};

afterAll(() => {
  for (const backend of processes) backend.kill("SIGKILL");
  rmSync(dataDir, { recursive: true, force: true });
});

it("keeps every acknowledged row when it is killed while writing, and one process per folder", async () => {
  chmodSync(dataDir, 0o755); // as an earlier version has made it
  const port = await freePort();
  const first = start(port);
  await once(first, "message");
  const keysFile = join(dataDir, "keys.json");
  for (const path of [dataDir, keysFile]) expect(statSync(path).mode & 0o077, path).toBe(0);
  const { service } = JSON.parse(readFileSync(keysFile, "utf8"));
  const table = `http://localhost:${port}/rest/v1/system_alerts`;
  const headers = { apikey: service, authorization: `Bearer ${service}`, "content-type": "application/json" };

  const second = start(await freePort());
  let reason = "";
  second.stderr?.on("data", (part) => {
    reason += part;
  });
  const [status] = await once(second, "exit");
  expect([status, reason]).toEqual([1, expect.stringContaining(`is in use by process ${first.pid}`)]);

  const acknowledged: string[] = [];
  const write = async () => {
    for (let at = 0; ; at++) {
      const title = `alert ${at}`;
      const answer = await fetch(table, { method: "POST", headers, body: JSON.stringify({ title }) }).catch(() => null);
      if (!answer?.ok) return;
      acknowledged.push(title);
      if (acknowledged.length === 30) setTimeout(() => first.kill("SIGKILL"), 5);
    }
  };
  await write();

  await once(start(port), "message");
  const kept = await fetch(`${table}?select=title&title=like.alert *&limit=1000`, { headers });
  const titles = new Set(((await kept.json()) as { title: string }[]).map(({ title }) => title));
  expect(acknowledged.filter((title) => !titles.has(title))).toEqual([]);
});
