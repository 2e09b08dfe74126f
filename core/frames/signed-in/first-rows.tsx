import { useIsFetching } from "@tanstack/react-query";
import { useEffectEvent, useLayoutEffect } from "react";

/** Tells when nothing is read for the first time any more. */
export function FirstRows({ onThere }: { onThere: () => void }) {
  const isReading = useIsFetching({ predicate: ({ state }) => state.data === undefined }) > 0;
  const tell = useEffectEvent(onThere);
  useLayoutEffect(() => {
    if (!isReading) tell();
  }, [isReading]);
  return null;
}
