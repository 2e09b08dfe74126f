import type { Backend } from "./backend";
import { visitorOf } from "./read-request";
import { callerOf } from "./tokens";
import type { Asker } from "./turns";

/** In whose line a request waits. Whoever makes up a token stands with the visitors of their network. */
export function askerOf(request: Request, backend: Backend): Asker {
  const [household, network] = visitorOf(request);
  try {
    return [household, callerOf(request, backend).claims.sub ?? network];
  } catch {
    return [household, network]; // refused where it matters
  }
}
