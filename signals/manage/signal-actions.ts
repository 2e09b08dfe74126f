import { callFunction } from "~/core/backend/call-function";
import { getBackendClient } from "~/core/backend/client";
import type { TablesUpdate } from "~/core/backend/database.gen";
import { savedRow } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";
import { rightNow } from "~/ui/clock";
import type { Signal, SignalManualStatus, SignalResult, SignalStatus } from "../signal";
import type { Levels } from "./level-changes";

// Every write names the states in which its action is offered, since the status engine may have changed the signal in
// the meantime.
const openStates: SignalStatus[] = ["pending", "active"];
const tooLate = "This signal was triggered or ended in the meantime.";

const signals = () => getBackendClient().from("signals");

const changeOpen = (signal: Signal, values: TablesUpdate<"signals">) =>
  signals().update(values).eq("id", signal.id).in("status", openStates);

const changeAwaiting = (signal: Signal, values: TablesUpdate<"signals">) =>
  savedRow(changeOpen(signal, values).is("activated_at", null).select("id").maybeSingle(), tooLate);

const now = () => rightNow().toISOString();

/** Records who changed a status and why. If that fails, the change itself still holds. */
export async function logSignalStatusChange(
  signalId: string,
  oldStatus: SignalStatus,
  newStatus: SignalStatus,
  oldManualStatus: SignalManualStatus | null,
  newManualStatus: SignalManualStatus | null,
  reason: string,
): Promise<void> {
  try {
    await getBackendClient().from("signal_status_log").insert({
      signal_id: signalId,
      changed_by: storedSession()?.user.id,
      old_status: oldStatus,
      new_status: newStatus,
      old_manual_status: oldManualStatus,
      new_manual_status: newManualStatus,
      reason,
    });
  } catch {
    // the signal has changed all the same
  }
}

type Notice = "modified" | "closed" | "cancelled" | "expired" | "deleted";

/** Reports a change that stands already. Whoever follows, saved or copied the signal is told by the database's triggers. */
export async function notifySignalModification(signalId: string, action: Notice, changes?: object): Promise<void> {
  await callFunction("notify-signal-modification", { signal_id: signalId, action, changes }).catch(() => {});
}

export async function modifySignal(signal: Signal, changes: Partial<Levels>): Promise<void> {
  await changeAwaiting(signal, changes as TablesUpdate<"signals">);
  await notifySignalModification(signal.id, "modified", changes);
}

export async function closeSignal(signal: Signal, result: SignalResult): Promise<void> {
  const change = changeOpen(signal, { status: "closed", result, closed_at: now() });
  await savedRow(change.select("id").maybeSingle(), tooLate);
  const reason = `Provider closed signal as ${result}`;
  await logSignalStatusChange(signal.id, signal.status, "closed", null, null, reason);
  await notifySignalModification(signal.id, "closed", { result });
}

export async function cancelSignal(signal: Signal): Promise<void> {
  await changeAwaiting(signal, { status: "cancelled", closed_at: now() });
  const reason = "Provider cancelled pending signal";
  await logSignalStatusChange(signal.id, signal.status, "cancelled", null, null, reason);
  await notifySignalModification(signal.id, "cancelled");
}

export async function expireSignal(signal: Signal): Promise<void> {
  if (!storedSession()) throw new Error("Not authenticated");
  await changeAwaiting(signal, {
    manual_status: "expired",
    status: "cancelled",
    exit_reason: "manual_expired",
    closed_at: now(),
  });
  const reason = "Provider manually expired pending signal";
  await logSignalStatusChange(signal.id, signal.status, "cancelled", signal.manual_status, "expired", reason);
  await notifySignalModification(signal.id, "expired");
}

/**
 * The notice has to be sent before the deletion, while the signal can still be looked up. So this first checks that it
 * can be deleted.
 */
export async function deleteSignal(signal: Signal): Promise<void> {
  const awaiting = signals().select("id").eq("id", signal.id).in("status", openStates).is("activated_at", null);
  await savedRow(awaiting.maybeSingle(), tooLate);
  await notifySignalModification(signal.id, "deleted");
  const deletion = signals().delete().eq("id", signal.id).in("status", openStates).is("activated_at", null);
  await savedRow(deletion.select("id").maybeSingle(), tooLate);
}
