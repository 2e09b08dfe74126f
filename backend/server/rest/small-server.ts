/*
 * Starts the rest handler on a local port over a database copy and hands out one client for each
 * of two keys, with a stop function the test must call.
 */
import type { AddressInfo } from "node:net";
import { createClient } from "@supabase/supabase-js";
import { WebSocket } from "ws";
import { openCopy } from "../../testing/database-copy";
import type { Backend } from "../backend";
import { serve } from "../serve";
import { Tokens } from "../tokens";
import { rest } from "./rest";

/** Serves nothing but the tables of fixture.sql, for tests that name whole answers. */
export async function serveFixture() {
  const db = await openCopy("rest-fixture");
  const tokens = new Tokens("secret of a test");
  const keys = { anon: "public", service: tokens.sign({ role: "service_role" }) };
  const server = serve((request, url) => rest(request, { db, tokens, keys } as Backend, url));
  // Port 0 lets the system pick a free one, so the address can be read only after listening has
  // begun.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const stop = async () => {
    // Open connections would keep close waiting. The database goes last, once no request can need
    // it.
    server.closeAllConnections();
    await new Promise((resolve) => server.close(resolve));
    await db.close();
  };
  const connect = (key: string) => createClient(url, key, { realtime: { transport: WebSocket as never } });
  return { db, url, anon: connect(keys.anon), service: connect(keys.service), stop };
}
