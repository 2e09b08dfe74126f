import type { QueryKey } from "@tanstack/react-query";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { homeSignals } from "~/provider/keys";
import { signalKeys } from "../keys";
import type { Signal } from "../signal";

interface Words {
  done: string;
  failed: string;
  reason?: "instead" | "below";
  /** The reads that show the signal, besides the provider's own list. */
  lists?: QueryKey[];
}

/** A provider's write to a signal, with what it says and what it makes stale. */
export const useSignalAction = <Input = void>(
  signal: Signal,
  action: (signal: Signal, input: Input) => Promise<void>,
  { done, failed, reason = "below", lists = [] }: Words,
) =>
  useSingleMutation({
    mutationKey: ["signal-action", signal.id, failed],
    mutationFn: (input: Input) => action(signal, input),
    meta: {
      done,
      failed,
      reason,
      changes: ["signals"],
      invalidates: [signalKeys.own, signalKeys.closedOfProvider, ...homeSignals, ...lists],
    },
  });
