import { StorageClient } from "@supabase/storage-js";
import { backendUrl } from "~/core/settings";
import { signedFetch } from "./signed-fetch";

/** The backend's files. Few pages send any: fetch this one on demand. */
export const fileClient = () => new StorageClient(`${backendUrl}/storage/v1`, {}, signedFetch);
