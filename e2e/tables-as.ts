import { PostgrestClient } from "@supabase/postgrest-js";
import type { Database } from "../core/backend/database.gen";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";

/** Tables as a sample account reads and writes them past the pages. What staff decide in their console, admin@ does here. */
export async function tablesAs(account: string): Promise<PostgrestClient<Database>> {
  const { access_token } = JSON.parse(await sampleSession(testAddresses.backend, account));
  const headers = { apikey: "vornacle-public-key", authorization: `Bearer ${access_token}` };
  return new PostgrestClient(`${testAddresses.backend}/rest/v1`, { headers });
}
