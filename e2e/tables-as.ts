import { PostgrestClient } from "@supabase/postgrest-js";
import type { Changes } from "../core/backend/any-table";
import type { Database, Table } from "../core/backend/database.gen";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";

type Public = Database["public"];

/** Lets every column be updated in the types, as the backend and administrators may. */
interface Unguarded {
  public: Omit<Public, "Tables"> & { Tables: { [Name in Table]: Public["Tables"][Name] & { Update: Changes<Name> } } };
}

const tablesOf = (apikey: string, token: string) =>
  new PostgrestClient<Unguarded>(`${testAddresses.backend}/rest/v1`, {
    headers: { apikey, authorization: `Bearer ${token}` },
  });

/**
 * The tables with the rights of a sample account, for changes that no page of the journey makes. Decisions of staff are
 * made as admin@.
 */
export const tablesAs = async (account: string) =>
  tablesOf("vornacle-public-key", JSON.parse(await sampleSession(testAddresses.backend, account)).access_token);

/** The tables with the backend's own rights, for what no user may write. */
export const tablesAsBackend = () => tablesOf(testAddresses.serviceKey, testAddresses.serviceKey);
