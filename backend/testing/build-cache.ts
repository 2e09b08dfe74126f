import { spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from "node:fs";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { FolderInUse, lockFolder } from "../server/folder-lock";

const cache = join(import.meta.dirname, "../../.cache");

interface Product {
  /** The folder in the cache for all products of this kind. */
  kind: string;
  /** A digest of everything that the product is made from. */
  state: string;
  /** How many older products of the kind are kept. */
  keep: number;
  /** The script that makes it, in the folder that is its last argument. */
  script: string;
  args?: string[];
  /** Environment variables for the script, beside those of this process. */
  env?: Record<string, string>;
}

/** Runs the script in a process of its own, whose memory is free again afterwards. */
async function make({ script, args = [], env }: Product, folder: string): Promise<void> {
  const run = spawn(process.execPath, ["--import", "tsx", script, ...args, folder], {
    stdio: "inherit",
    env: { ...process.env, ...env, NODE_ENV: "production" },
  });
  const [status] = await once(run, "exit");
  if (status !== 0) throw new Error(`${script} failed`);
}

function removeOldest(folder: string, keep: number): void {
  const usedAt = (name: string) => statSync(join(folder, name), { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const products = readdirSync(folder).filter((name) => !name.startsWith("lock"));
  const oldestFirst = products.map((name) => ({ name, at: usedAt(name) })).sort((one, other) => one.at - other.at);
  for (const { name } of oldestFirst.slice(0, -keep)) rmSync(join(folder, name), { recursive: true, force: true });
}

/**
 * Answers the folder of a product that takes long to make. The first process that wants it makes it, and the others
 * wait.
 */
export async function cachedBuild(product: Product): Promise<string> {
  const { kind, state, keep } = product;
  const all = join(cache, kind);
  const folder = join(all, state);
  while (!existsSync(folder)) {
    try {
      const unlock = await lockFolder(all);
      try {
        if (existsSync(folder)) break;
        removeOldest(all, keep);
        const unfinished = `${folder}.${process.pid}`;
        await make(product, unfinished);
        renameSync(unfinished, folder);
      } finally {
        unlock();
      }
    } catch (error) {
      if (!(error instanceof FolderInUse)) throw error;
      await wait(100);
    }
  }
  utimesSync(folder, new Date(), new Date());
  return folder;
}
