import { backendPublicKey } from "~/core/settings";
import { outOfReach } from "./renewal";
import { hasExpired, storedSession } from "./session-store";

async function renewed(): Promise<void> {
  const { signInClient } = await import("./sign-in-client");
  await signInClient().getSession();
}

/**
 * What a request is sent with. An expired token is renewed first. While the backend is out of reach it goes as it is,
 * so that the request finds no answer either, and says so.
 */
export async function accessToken(): Promise<string> {
  if (hasExpired()) await Promise.race([renewed(), outOfReach()]).catch(() => {});
  return storedSession()?.access_token ?? backendPublicKey;
}
