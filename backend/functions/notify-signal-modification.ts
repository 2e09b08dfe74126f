import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";

/** Pages call this after a provider's change, but there is nothing to do: the database tells the followers. */
export const notifySignalModification: Handler = async (request, backend) => {
  await signedInUser(request, backend);
  return json({ success: true });
};
