import type { Backend } from "./backend";
import { visitorOf } from "./read-request";
import { callerOf } from "./tokens";
import type { Asker } from "./turns";

/** Whose requests this one is counted with. One with a made-up token counts as a visitor of its network. */
export function askerOf(request: Request, backend: Backend): Asker {
  const [household, network] = visitorOf(request);
  try {
    return [household, callerOf(request, backend).claims.sub ?? network];
  } catch {
    return [household, network]; // a bad token is refused later, where a request needs one
  }
}
