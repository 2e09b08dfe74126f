import type { Backend } from "./backend";
import { householdOf, networkOf } from "./read-request";
import { callerOf } from "./tokens";
import type { Asker } from "./turns";

/** In whose line a request waits. Whoever makes up a token stands with the visitors of their network. */
export function askerOf(request: Request, backend: Backend): Asker {
  try {
    const { sub } = callerOf(request, backend).claims;
    if (sub) return [householdOf(request), sub];
  } catch {
    // refused where it matters
  }
  return [householdOf(request), networkOf(request)];
}
