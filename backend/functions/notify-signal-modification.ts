import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { signedInUser } from "../server/signed-in-user";

/** Pages call this after a provider's change. The followers are told without it, whoever calls how often. */
export const notifySignalModification: Handler = async (request, backend) => {
  await signedInUser(request, backend);
  return json({ success: true });
};
