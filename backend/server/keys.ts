import { randomBytes, randomUUID } from "node:crypto";
import { linkSync, mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { DatabaseUnusable } from "./database";
import type { Settings } from "./settings";
import { Tokens } from "./tokens";

export interface Keys {
  anon: string;
  service: string;
  secret: string;
}

function readSecret(file: string): string | null {
  try {
    return JSON.parse(readFileSync(file, "utf8")).secret ?? null;
  } catch {
    return null;
  }
}

function writePrivate(file: string, content: unknown): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, `${JSON.stringify(content, null, 2)}\n`, { mode: 0o600 });
}

/** Where several backends start on one folder at once, the first one makes the secret and the others read it. */
function makeSecret(file: string): string {
  const own = `${file}-${randomUUID()}`;
  writePrivate(own, { secret: randomBytes(32).toString("hex") });
  try {
    linkSync(own, file); // there with its content at once, or not at all
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== "EEXIST") throw error;
  } finally {
    rmSync(own);
  }
  const secret = readSecret(file);
  if (secret) return secret;
  throw new DatabaseUnusable(`${file} is damaged. Put it back from the backup, or delete it: all sessions end then.`);
}

/**
 * The signing secret is made at the first start and stays in the data folder, so that sessions outlive a restart.
 * `keys.json` holds the two keys for tools outside the project.
 */
export function loadKeys({ dataDir, keysFile }: Settings): Keys {
  const inMemory = dataDir === "memory";
  const secretFile = join(dataDir, "secret.json");
  const secret = inMemory ? randomBytes(32).toString("hex") : (readSecret(secretFile) ?? makeSecret(secretFile));
  const keys = { anon: "vornacle-public-key", service: new Tokens(secret).sign({ role: "service_role" }) };
  const target = inMemory ? keysFile : join(dataDir, "keys.json");
  if (target) writePrivate(target, keys);
  return { ...keys, secret };
}
