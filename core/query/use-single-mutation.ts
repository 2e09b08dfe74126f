import {
  type MutationKey,
  type UseMutationOptions,
  useIsMutating,
  useMutation,
  useQueryClient,
} from "@tanstack/react-query";

interface SingleMutationOptions<Input, Data> extends UseMutationOptions<Data, Error, Input> {
  mutationKey: MutationKey;
}

/**
 * A write that runs once at a time, whichever widget started it: what is pressed meanwhile does nothing. What closes the
 * widget's dialog goes with the call, `mutate(input, { onSuccess: onClose })`: among the options it would also close the
 * next one, when somebody didn't wait for the answer.
 */
export function useSingleMutation<Input = void, Data = void>(options: SingleMutationOptions<Input, Data>) {
  const client = useQueryClient();
  const running = { mutationKey: options.mutationKey };
  const { mutate } = useMutation(options);
  return {
    isPending: useIsMutating(running) > 0,
    mutate: ((...input) => {
      // Asked of the cache itself: the second press of a double click can come before the button is drawn as disabled.
      if (client.isMutating(running) === 0) mutate(...input);
    }) as typeof mutate,
  };
}
