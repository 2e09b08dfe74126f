/*
 * Runs the whole backend inside the test process, starting from a ready copy of the database
 * instead of loading schema and sample data each time. The copy is a file in .cache, named by a
 * digest of what it is made from, and a folder lock lets one process make it while others wait.
 * `testBackend` then starts on that copy and hands out clients for a visitor, for the service and
 * for single accounts. Whoever starts a backend has to call its `stop`, which also closes the
 * clients' channels.
 */
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { fileURLToPath } from "node:url";
import { createClient, type SupabaseClient } from "@supabase/supabase-js";
import { WebSocket } from "ws";
import { Database } from "./server/database";
import { FolderInUse, lockFolder } from "./server/folder-lock";
import { type Settings, settingsFrom } from "./server/settings";
import { fill, type RunningBackend, startBackend, stateName } from "./server/start";

const here = fileURLToPath(new URL(".", import.meta.url));
const cache = join(here, "../.cache");
const hour = 3_600_000;

function sourcesIn(folder: string): string[] {
  // Sorted, so that the digest doesn't depend on the order in which the file system lists them.
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).sort();
  return files
    .filter((file) => /(?<!\.test)\.(sql|ts)$/.test(file))
    .map((file) => file + readFileSync(join(folder, file), "utf8"));
}

/** The sample data's times lie relative to its making, so that a copy is good for an hour. */
function copyName(password: string): string {
  const sources = ["schema", "seed", "server/dev"].flatMap((folder) => sourcesIn(join(here, folder)));
  // The number changes on the full hour, so a copy made at 10:59 is no longer used at 11:00. The
  // password is part of the name because the sample data is filled with it.
  return `test-data-${stateName([...sources, password, String(Math.floor(Date.now() / hour))])}`;
}

function readCopy(file: string): Blob | null {
  try {
    // Any failure to read counts as a copy that isn't there yet.
    return new Blob([readFileSync(file)]);
  } catch {
    return null;
  }
}

/** Every change of schema or sample data makes a new copy of 70 MB. */
function removeOldCopies(): void {
  const copies = readdirSync(cache).filter((file) => file.startsWith("test-data-"));
  // A file that has vanished meanwhile counts as the oldest, and removing it again does no harm.
  const madeAt = (file: string) => statSync(join(cache, file), { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const oldestFirst = copies.sort((one, other) => madeAt(one) - madeAt(other));
  // Keeps the three newest: of five files two go, of three none. Unfinished files of killed
  // processes have the same prefix and go the same way.
  for (const file of oldestFirst.slice(0, -3)) rmSync(join(cache, file), { force: true });
}

async function makeCopy(file: string, demoPassword: string): Promise<Blob> {
  const db = await Database.open(null);
  try {
    await fill(db, { demoPassword });
    const copy = await db.engine.dumpDataDir("none");
    // Other processes read without the lock, so the file gets its final name only when it is
    // complete.
    const unfinished = `${file}.${process.pid}`;
    writeFileSync(unfinished, Buffer.from(await copy.arrayBuffer()));
    renameSync(unfinished, file);
    return copy;
  } finally {
    await db.close();
  }
}

/** Schema and sample data, made by the first of several test processes while the others wait for its file. */
async function preparedCopy(demoPassword: string): Promise<Blob> {
  mkdirSync(cache, { recursive: true });
  const file = join(cache, copyName(demoPassword));
  for (;;) {
    // Tried before the lock, so that processes don't queue up for a copy that is ready.
    const copy = readCopy(file);
    if (copy) return copy;
    try {
      const unlock = await lockFolder(join(cache, "making-test-data"));
      try {
        removeOldCopies();
        // Read again, since another process may have finished between the first look and the lock.
        // The `await` holds the lock until the copy is written.
        return readCopy(file) ?? (await makeCopy(file, demoPassword));
      } finally {
        unlock();
      }
    } catch (error) {
      // Only a lock held by another process is worth another try. A fault in the schema or the
      // seed would come back each time.
      if (!(error instanceof FolderInUse)) throw error;
      await wait(100);
    }
  }
}

export interface TestBackend extends RunningBackend {
  url: string;
  /** A visitor. */
  anon: SupabaseClient;
  /** Passes the row rules. */
  service: SupabaseClient;
  /** A new session of the account, without a sign-in; `client.auth` is not for use here. */
  signedInAs(email: string): Promise<SupabaseClient>;
}

/** The whole backend in this process, with the sample data, on a port of its own; prices and jobs stand still. */
export async function testBackend(overrides: Partial<Settings> = {}): Promise<TestBackend> {
  // Port 0 lets the system choose a free one. Overrides are applied last and win over these.
  const standing = { port: 0, dataDir: "memory", randomPrices: false, engine: false };
  const settings = { ...settingsFrom({}), ...standing, ...overrides };
  // Uses the password after the overrides, so a test with another one gets a copy of its own.
  const backend = await startBackend(settings, await preparedCopy(settings.demoPassword));
  const { origin: url, keys, db, tokens } = backend;
  const clients: SupabaseClient[] = [];

  const connect = (key: string, accessToken?: string): SupabaseClient => {
    const client = createClient(url, key, {
      auth: { persistSession: false, autoRefreshToken: false },
      realtime: { transport: WebSocket as never },
      ...(accessToken && { accessToken: async () => accessToken }),
    });
    // Remembered so that `stop` reaches the clients of later sessions too.
    clients.push(client);
    return client;
  };

  const signedInAs = async (email: string) => {
    const [session] = await db.service((sql) =>
      sql(
        `insert into auth.sessions (user_id) select id from auth.users where email = $1
         returning id, user_id, (select raw_user_meta_data from auth.users where id = user_id) as user_metadata`,
        [email],
      ),
    );
    // The insert selects from the accounts, so an unknown address adds no row and returns none.
    if (!session) throw new Error(`There is no account ${email}`);
    const { id: session_id, user_id: sub, user_metadata } = session;
    // Token times are in whole seconds, and 3600 of them make the token last an hour.
    const now = Math.floor(Date.now() / 1000);
    const claims = { sub, role: "authenticated", aud: "authenticated", iat: now, exp: now + 3600 };
    return connect(keys.anon, tokens.sign({ ...claims, email, session_id, user_metadata }));
  };

  const stop = async () => {
    // Channels go first, or their clients would try to reconnect to a backend that has gone.
    await Promise.all(clients.map((client) => client.removeAllChannels()));
    await backend.stop();
  };
  // `stop` comes after the spread, so it replaces the backend's own.
  return { ...backend, url, anon: connect(keys.anon), service: connect(keys.service), signedInAs, stop };
}
