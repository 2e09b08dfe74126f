import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";
import { advisorFiles } from "./advisor-files";
import { newTerminalKey, permissions } from "./terminal-key";

/** Hands out the advisor for the user's trading terminal, with a new key in it. */
export const eaDownloadInstaller: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const key = await newTerminalKey(backend, user, { label: "EA installer", permissions });
  return json({ files: advisorFiles(backend.settings.publicUrl ?? backend.origin, key), api_key: key });
};
