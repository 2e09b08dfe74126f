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
 * A write that runs once at a time, whichever widget has started it: further presses do nothing meanwhile. Pass what
 * closes the widget's dialog with the call, `mutate(input, { onSuccess: onClose })`. Among the options it would also
 * close a dialog that was opened again before the answer came.
 */
export function useSingleMutation<Input = void, Data = void>(options: SingleMutationOptions<Input, Data>) {
  const client = useQueryClient();
  const running = { mutationKey: options.mutationKey };
  const { mutate } = useMutation(options);
  return {
    isPending: useIsMutating(running) > 0,
    mutate: ((...input) => {
      // `isPending` would be too late here: the second press of a double click can come before the button is drawn as
      // disabled.
      if (client.isMutating(running) === 0) mutate(...input);
    }) as typeof mutate,
  };
}
