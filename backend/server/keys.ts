import { randomBytes } from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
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

/**
 * The signing secret is made at the first start and stays in the data folder, so that sessions outlive a restart.
 * `keys.json` holds the two keys for tools outside the project.
 */
export function loadKeys({ dataDir, keysFile }: Settings): Keys {
  const inMemory = dataDir === "memory";
  const secretFile = join(dataDir, "secret.json");
  const known = inMemory ? null : readSecret(secretFile);
  const secret = known ?? randomBytes(32).toString("hex");
  if (!inMemory && !known) writePrivate(secretFile, { secret });
  const keys = { anon: "vornacle-public-key", service: new Tokens(secret).sign({ role: "service_role" }) };
  const target = inMemory ? keysFile : join(dataDir, "keys.json");
  if (target) writePrivate(target, keys);
  return { ...keys, secret };
}
