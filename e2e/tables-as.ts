import { PostgrestClient } from "@supabase/postgrest-js";
import type { Changes } from "../core/backend/any-table";
import type { Database, Table } from "../core/backend/database.gen";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";

type Public = Database["public"];

/** No guard stops the backend and administrators. */
interface Unguarded {
  public: Omit<Public, "Tables"> & { Tables: { [Name in Table]: Public["Tables"][Name] & { Update: Changes<Name> } } };
}

const tablesOf = (apikey: string, token: string) =>
  new PostgrestClient<Unguarded>(`${testAddresses.backend}/rest/v1`, {
    headers: { apikey, authorization: `Bearer ${token}` },
  });

/** Tables as a sample account reads and writes them past the pages. What staff decide in their console, admin@ does here. */
export const tablesAs = async (account: string) =>
  tablesOf("vornacle-public-key", JSON.parse(await sampleSession(testAddresses.backend, account)).access_token);

/** What no person may write, but the backend's own functions. */
export const tablesAsBackend = () => tablesOf(testAddresses.serviceKey, testAddresses.serviceKey);
