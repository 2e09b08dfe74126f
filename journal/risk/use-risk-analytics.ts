/*
 * Reads the user's copied signals with two queries and derives the figures for the risk tabs from
 * them. From the first, copies with an active signal are joined with current prices and become
 * positions, exposures and correlated pairs. The second feeds the drawdown, and the score comes
 * last because it needs both sides. The memos follow this chain, so new prices redo the positions
 * and the score but not the drawdown.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { useCurrentPrices } from "~/signals/current-prices";
import { ownTrade } from "../own-trade";
import { correlationPairs } from "./correlation-pairs";
import { drawdownSummary } from "./drawdown";
import { type CopyRow, exposureByAsset, exposureByProvider, openPosition } from "./open-positions";
import { riskScore } from "./risk-score";

/**
 * Starts a new query on each call, which the paged reads need, since every page sets its own
 * range.
 */
const copies = () => getBackendClient().from("copied_signals");

/**
 * Ordering by id after copied_at settles ties. Without it, rows with the same time could change
 * places between two pages, and one would be read twice while another is skipped. Copies of any
 * status are returned; the hook picks out the active ones.
 */
const readPositions = (userId: string) =>
  allRows<CopyRow>((from, to) =>
    copies()
      .select(
        "id, signal_id, provider_id, copied_at, position_size, entry_price, signals!copied_signals_signal_id_fkey(asset, asset_type, direction, entry_price, fill_price, activated_at, stop_loss, take_profit_1, status, pnl_percentage), providers!copied_signals_provider_id_fkey(id, name)",
      )
      .eq("user_id", userId)
      .order("copied_at", { ascending: false })
      .order("id")
      .range(from, to),
  );

/**
 * The query doesn't filter by status, so open copies come along too, with status and closed_at for
 * the later steps to go by. Oldest come first.
 */
const readClosed = (userId: string) =>
  allRows((from, to) =>
    copies()
      .select(
        "id, copied_at, entry_price, signals!copied_signals_signal_id_fkey(direction, fill_price, exit_price, pnl_percentage, closed_at, status)",
      )
      .eq("user_id", userId)
      .order("copied_at")
      .order("id")
      .range(from, to),
  );

// Signals are tracked and closed while this page isn't open, so each visit reads them again.
const refetchOnMount = "always";

/**
 * skipToken keeps the query from running until there is a user, and the id in the key keeps the
 * rows of different users apart.
 */
const riskPositions = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["risk-exposure-positions", userId],
    meta: { shows: ["copied_signals", "signals", "providers"] },
    queryFn: userId ? () => readPositions(userId) : skipToken,
    refetchOnMount,
  });

const riskClosedTrades = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["risk-closed-trades", userId],
    meta: { shows: ["copied_signals", "signals"] },
    queryFn: userId ? () => readClosed(userId) : skipToken,
    refetchOnMount,
  });

/**
 * Typed as never[], so that it fits the rows of either query while there is no data.
 */
const none: never[] = [];

/** How exposed the user is by the signals they track; worked out from two reads that all tabs share. */
export function useRiskAnalytics() {
  const userId = useAuth().user?.id;
  const positions = useQuery(riskPositions(userId));
  const closed = useQuery(riskClosedTrades(userId));

  // Also drops copies whose signal is null. The memo keeps the same array until the rows change,
  // so that held isn't worked out again at every render.
  const open = useMemo(
    () => (positions.data ?? none).filter(({ signals }) => signals?.status === "active"),
    [positions.data],
  );
  // flatMap leaves out the empty array of a copy without a signal. An asset held twice is passed
  // twice.
  const { data: prices } = useCurrentPrices(open.flatMap(({ signals }) => signals?.asset ?? []));
  // Until a price is known, openPosition gets undefined for it; when the prices arrive, this runs
  // again. The pairs are built from the exposures, so these have to come first.
  const held = useMemo(() => {
    const openPositions = open.map((copy) => openPosition(copy, prices?.[copy.signals?.asset ?? ""]?.current_price));
    const exposures = exposureByAsset(openPositions);
    return {
      openPositions,
      exposureByAsset: exposures,
      exposureByProvider: exposureByProvider(openPositions),
      correlationPairs: correlationPairs(exposures),
    };
  }, [open, prices]);
  // Before the closed trades are read the list is empty and the current drawdown is 0, so a score
  // can be worked out already. isLoading tells the caller that it isn't final.
  const drawdownData = useMemo(
    () => drawdownSummary((closed.data ?? none).map(({ signals, ...copy }) => ownTrade(signals, copy))),
    [closed.data],
  );
  const score = useMemo(
    () =>
      riskScore({
        openPositions: held.openPositions,
        exposures: held.exposureByAsset,
        pairs: held.correlationPairs,
        currentDrawdown: drawdownData.current,
      }),
    [held, drawdownData],
  );
  // A query that has an error but still holds data from an earlier read isn't counted, so the
  // figures stay in use when just a refresh fails.
  const failed = [positions, closed].filter(({ data, error }) => error && !data);
  return {
    ...held,
    drawdownData,
    riskScore: score,
    totalOpenPositions: held.openPositions.length,
    isLoading: positions.isLoading || closed.isLoading,
    error: failed[0]?.error ?? null,
    // Repeats only what failed: if the positions are there and the closed trades aren't, just the
    // latter are read again.
    refetch: () => Promise.all(failed.map(({ refetch }) => refetch())),
  };
}

export type RiskAnalytics = ReturnType<typeof useRiskAnalytics>;
