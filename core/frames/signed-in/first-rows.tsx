import { useIsFetching } from "@tanstack/react-query";
import { useEffectEvent, useLayoutEffect } from "react";

/** Tells when nothing that decides what stands where is read for the first time any more. */
export function FirstRows({ onThere }: { onThere: () => void }) {
  const isReading = useIsFetching({ predicate: ({ state, meta }) => state.data === undefined && !meta?.fillsIn }) > 0;
  const tell = useEffectEvent(onThere);
  useLayoutEffect(() => {
    if (!isReading) tell();
  }, [isReading]);
  return null;
}
