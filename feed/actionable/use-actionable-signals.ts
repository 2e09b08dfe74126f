import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useAuth } from "~/core/session/use-auth";
import type { SignalDisplayStatus } from "~/signals/display-status";
import { noRelevance, useActionableRelevance } from "./actionable-relevance";
import { activeSignals } from "./active-signals";
import { pickActionable } from "./pick-actionable";

/** The signals to act on now. All callers share the same reads, and each filters and cuts the list for itself. */
export function useActionableSignals(status: SignalDisplayStatus | "all" = "all", limit = 10) {
  const isSignedIn = Boolean(useAuth().user);
  const { data: relevance = noRelevance } = useActionableRelevance();
  const { data: rows, isLoading, error, refetch } = useQuery(activeSignals);
  const signals = useMemo(
    () => (rows ? pickActionable(rows, isSignedIn ? relevance : null, { status, limit }) : []),
    [rows, relevance, isSignedIn, status, limit],
  );
  return { signals, totalCount: signals.length, isLoading, error, refetch };
}
