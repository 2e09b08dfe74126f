import { useMutation, useQueryClient } from "@tanstack/react-query";
import { say } from "~/core/say";

interface Words {
  done: string;
  failed: string;
  /** The lists that show the signal, besides the provider's own. */
  lists?: ("signals" | "provider-recent-signals")[];
}

/** A provider's write to a signal, with what it says and what it makes stale. */
export function useSignalAction<Input>(action: (input: Input) => Promise<void>, { done, failed, lists = [] }: Words) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: action,
    meta: { done, invalidates: [["provider-signals"], ...lists.map((list) => [list])] },
    onError: (error) => {
      say("error", failed, { description: error.message });
      // A refusal mostly means that the signal has moved on since the list was read.
      void client.invalidateQueries({ queryKey: ["provider-signals"] });
    },
  });
}
