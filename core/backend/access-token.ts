import { backendPublicKey } from "~/core/settings";
import { outOfReach } from "./renewal";
import { hasExpired, storedSession } from "./session-store";

async function renewed(): Promise<void> {
  const { signInClient } = await import("./sign-in-client");
  await signInClient().getSession();
}

/**
 * The token for a request. An expired one is renewed first. While the backend is out of reach nobody waits for that:
 * the request is sent with the old token and fails with a message of its own.
 */
export async function accessToken(): Promise<string> {
  if (hasExpired()) await Promise.race([renewed(), outOfReach()]).catch(() => {});
  return storedSession()?.access_token ?? backendPublicKey;
}
