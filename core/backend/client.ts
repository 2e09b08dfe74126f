import { FunctionsClient } from "@supabase/functions-js";
import { PostgrestClient, type PostgrestQueryBuilder } from "@supabase/postgrest-js";
import { backendUrl } from "~/core/settings";
import type { Database, Table } from "./database.gen";
import { partingFetch, signedFetch } from "./signed-fetch";

/**
 * What every signed-in page needs of the backend service: rows and functions. Signing in, files and live rows have
 * clients of their own beside this one, which come when they are needed: together they weigh four times as much.
 */
class BackendClient extends PostgrestClient<Database> {
  readonly functions = new FunctionsClient(`${backendUrl}/functions/v1`, { customFetch: signedFetch });

  constructor(send = signedFetch) {
    // The query cache repeats a failed read once. Two layers of repeats would keep a dead backend waiting for 20 s.
    super(`${backendUrl}/rest/v1`, { fetch: send, retry: false });
  }
}

type Public = Database["public"];

type Rows<Name extends Table> = PostgrestQueryBuilder<Record<never, never>, Public, Public["Tables"][Name], Name>;

/** What no row rule allows is missing, since the service would refuse it in silence. */
export interface Backend extends Omit<BackendClient, "from"> {
  from<Name extends Table>(table: Name): Omit<Rows<Name>, Public["Tables"][Name]["Refused"]>;
  from<Name extends keyof Public["Views"]>(
    view: Name,
  ): PostgrestQueryBuilder<Record<never, never>, Public, Public["Views"][Name], Name>;
}

let client: Backend | undefined;

/** The page's one backend client, made at its first use. Call it in effects and handlers only, never while rendering. */
export function getBackendClient(): Backend {
  client ??= new BackendClient();
  return client;
}

/** For the last write of a page that goes away, see `partingFetch`. Make it in the moment in which that is known. */
export const partingClient = (): Backend => new BackendClient(partingFetch());
