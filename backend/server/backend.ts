import type { Database } from "./database";
import type { Settings } from "./settings";
import type { Shared } from "./shared";
import type { Tokens } from "./tokens";

/** What every part of the backend works with. */
export interface Backend {
  db: Database;
  /** What it has in common with others on the same database. */
  shared: Shared;
  settings: Settings;
  tokens: Tokens;
  /** The public key and the key that passes the row rules. */
  keys: { anon: string; service: string };
  /** Where uploaded files lie, or null when nothing is kept. */
  filesDir: string;
  /** Seals the files of private buckets. */
  filesKey: Buffer | null;
  /** The address that pages use, such as http://localhost:4401. */
  origin: string;
}

/** Answers the requests below one path prefix. */
export type Handler = (request: Request, backend: Backend, url: URL) => Promise<Response>;
