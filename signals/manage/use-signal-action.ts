import { useSingleMutation } from "~/core/query/use-single-mutation";
import type { Signal } from "../signal";

interface Words {
  done: string;
  failed: string;
  reason?: "instead" | "below";
}

/** A provider's write to a signal, with what it says. */
export const useSignalAction = <Input = void>(
  signal: Signal,
  action: (signal: Signal, input: Input) => Promise<void>,
  { done, failed, reason = "below" }: Words,
) =>
  useSingleMutation({
    mutationKey: ["signal-action", signal.id, failed],
    mutationFn: (input: Input) => action(signal, input),
    meta: { changes: ["signals", "signal_status_log"], done, failed, reason },
  });
