import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { FolderInUse, lockFolder } from "./folder-lock";

let folder: string;
const { platform } = process;
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), "vornacle-lock-"));
});
afterEach(() => {
  Object.defineProperty(process, "platform", { value: platform });
});
afterAll(() => rmSync(folder, { recursive: true }));

/** Elsewhere there are no such socket names, and the lock is a file. */
const onLinux = it.runIf(platform === "linux");
const innocent = String(process.ppid);

onLinux.each([
  ["linux", "an empty file", ""],
  ["linux", "the number of another program", innocent],
  ["darwin", "an empty file", ""],
  ["darwin", "a process that is gone", "99999999"],
])("on %s takes a folder whose last owner left %s", async (system, _, content) => {
  Object.defineProperty(process, "platform", { value: system });
  writeFileSync(join(folder, "lock"), content);
  const unlock = await lockFolder(folder);
  unlock();
});

onLinux("gives a folder to one of several", async () => {
  writeFileSync(join(folder, "lock"), "99999999");
  const takeovers = await Promise.allSettled([lockFolder(folder), lockFolder(folder), lockFolder(join(folder, "."))]);
  const refused = takeovers.filter((one) => one.status === "rejected");
  expect(refused.map(({ reason }) => reason)).toEqual([expect.any(FolderInUse), expect.any(FolderInUse)]);
  for (const one of takeovers) if (one.status === "fulfilled") one.value();
  (await lockFolder(folder))();
});
