import { createClient, type SupabaseClient } from "@supabase/supabase-js";
import { WebSocket } from "ws";
import { fixPrices } from "../schema/test-database";
import { type Settings, settingsFrom } from "../server/settings";
import { type RunningBackend, startBackend } from "../server/start";
import { openCopy } from "./database-copy";

export interface TestBackend extends RunningBackend {
  url: string;
  /** A client without a session, as visitors have it. */
  anon: SupabaseClient;
  /** A client with the service key, for which no row rule holds. */
  service: SupabaseClient;
  /** A new session of the account, without a sign-in; `client.auth` is not for use here. */
  signedInAs(email: string): Promise<SupabaseClient>;
}

/**
 * The whole backend in this process, on a port of its own; prices and jobs stand still. It has a copy of the sample data, or
 * what lies in the given data folder and database.
 */
export async function testBackend(overrides: Partial<Settings> = {}): Promise<TestBackend> {
  const standing = { port: 0, dataDir: "memory", randomPrices: false, engine: false };
  const settings = { ...settingsFrom({}), ...standing, ...overrides };
  const copy = settings.dataDir === "memory" ? await openCopy("sample-data") : undefined;
  const backend = await startBackend(settings, copy);
  const { origin: url, keys, db, tokens } = backend;
  await fixPrices(db);
  const clients: SupabaseClient[] = [];

  const connect = (key: string, accessToken?: string): SupabaseClient => {
    const client = createClient(url, key, {
      auth: { persistSession: false, autoRefreshToken: false },
      realtime: { transport: WebSocket as never },
      ...(accessToken && { accessToken: async () => accessToken }),
    });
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
    if (!session) throw new Error(`There is no account ${email}`);
    const { id: session_id, user_id: sub, user_metadata } = session;
    const now = Math.floor(Date.now() / 1000);
    const claims = { sub, role: "authenticated", aud: "authenticated", iat: now, exp: now + 3600 };
    return connect(keys.anon, tokens.sign({ ...claims, email, session_id, user_metadata }));
  };

  const stop = async () => {
    await Promise.all(clients.map((client) => client.removeAllChannels()));
    await backend.stop();
  };
  return { ...backend, url, anon: connect(keys.anon), service: connect(keys.service), signedInAs, stop };
}
