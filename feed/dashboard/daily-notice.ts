import { startOfToday } from "date-fns/startOfToday";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

export interface Notice {
  title: string;
  message: string;
  /** An in-app path. */
  link: string;
}

/** Runs one check at a time, in all tabs together, so that the next one finds the notice that this one writes. */
let turn: Promise<unknown> = Promise.resolve();
function inTurn(check: () => Promise<void>): Promise<void> {
  // Pages without https have no locks between tabs, and only wait for their own checks.
  const next = turn.then(() => globalThis.navigator?.locks?.request("vornacle-daily-notice", check) ?? check());
  turn = next.catch(() => {});
  return next;
}

const names = { retention: "Retention", activation: "Activation" };

/**
 * Writes the notice that `due` gives, unless the user had one of this type today. A failed read ends the check, since
 * it would look like "none yet".
 */
export function writeDailyNotice(
  userId: string,
  type: keyof typeof names,
  due: () => Promise<Notice | null>,
): Promise<void> {
  const check = async () => {
    const notices = () => getBackendClient().from("notifications");
    const earlier = notices().select("id").eq("user_id", userId).eq("type", type);
    const today = await rowsOf(earlier.gte("created_at", startOfToday().toISOString()).limit(1));
    const notice = today.length === 0 ? await due() : null;
    if (notice) await rowsOf(notices().insert({ user_id: userId, type, ...notice }));
  };
  return inTurn(check).catch((error) => console.error(`${names[type]} notification check failed:`, error));
}
