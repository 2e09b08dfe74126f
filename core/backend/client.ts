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
    // The query cache repeats a failed read once. If this client repeated it, too, people would wait 20 s to hear that
    // the backend is down.
    super(`${backendUrl}/rest/v1`, { fetch: send, retry: false });
  }
}

type Public = Database["public"];

type Rows<Name extends Table> = PostgrestQueryBuilder<Record<never, never>, Public, Public["Tables"][Name], Name>;

/** Methods that no row rule allows are left out of the types, since the service would refuse them without an error. */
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

/**
 * For the last write of a page that is being left, see `partingFetch`. Make it as soon as it is known that the page
 * goes.
 */
export const partingClient = (): Backend => new BackendClient(partingFetch());
