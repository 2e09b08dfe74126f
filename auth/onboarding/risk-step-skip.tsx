import { useEffect, useEffectEvent } from "react";

/** Stands in for the risk question when a provider comes to it, and moves on. */
export function RiskStepSkip({ onSkip }: { onSkip: () => void }) {
  const skip = useEffectEvent(onSkip);
  useEffect(() => skip(), []);
  return null;
}
