import type { Backend } from "./backend";
import type { Caller } from "./database";
import { Refusal } from "./http";
import { callerOf } from "./tokens";

/**
 * The user behind a request, to work for with `db.as`: no row rule holds, so a function tests by itself what the
 * user may do, but `auth.uid()` names the user and an ended session is refused.
 */
export async function signedInUser(request: Request, backend: Backend): Promise<Caller & { id: string }> {
  const { claims } = callerOf(request, backend);
  if (!claims.sub) throw new Refusal(401, "Please sign in first");
  const user = { role: "service_role", claims, id: claims.sub } as const;
  const [ban] = await backend.db.as(user, (sql) => sql("select is_banned(auth.uid()) as holds"));
  if (ban?.holds) throw new Refusal(403, "Your account is suspended");
  return user;
}
