/*
 * Reads and changes the signed-in user's rows of `copied_signals`. The read and both writes share
 * one query key, so a write that succeeds patches the cached list directly and what looks up a
 * signal in it sees the change. Without a user the read is skipped, and either write fails with
 * "Not authenticated".
 */
import { queryOptions, skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, rowsOf, savedRow } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";

/** A signal that a follower tracks. When it closes, the backend enters it in their journal. */
export type CopiedSignal = Tables<"copied_signals">;

const copies = () => getBackendClient().from("copied_signals");

const readCopies = (userId: string) =>
  allRows<CopiedSignal>((from, to) => {
    const own = copies().select("*").eq("user_id", userId);
    // The `id` settles the order of copies with the same time. Without it equal rows could change
    // places between two ranges, and a read in pages could repeat one row and lose another.
    return own.order("copied_at", { ascending: false }).order("id").range(from, to);
  });

export const copiedSignals = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["copied-signals", userId],
    meta: { shows: ["copied_signals"] },
    queryFn: userId ? () => readCopies(userId) : skipToken,
  });

interface NewCopy {
  signalId: string;
  providerId: string;
  positionSize?: number;
}

/**
 * Copying a signal twice is not checked beforehand: the insert itself fails, and its code becomes
 * a message for the user. A copy without a position size is saved with 1.
 */
async function insertCopy(userId: string, { signalId, providerId, positionSize = 1 }: NewCopy): Promise<CopiedSignal> {
  const copy = { user_id: userId, signal_id: signalId, provider_id: providerId, position_size: positionSize };
  try {
    return await savedRow(copies().insert(copy).select().maybeSingle(), "Failed to save signal");
  } catch (error) {
    // These are Postgres codes: 23505 is a broken unique constraint, 42501 a missing privilege,
    // which row level security raises too. Errors with another code, or none, go on unchanged.
    const { code } = error as { code?: string };
    if (code === "23505") throw new Error("Signal already copied");
    // The signal has ended while this page was offline and couldn't hear of it.
    if (code === "42501") throw new Error("This signal can't be tracked any more");
    throw error;
  }
}

const mutationKey = ["copied-signal"];
/**
 * One array for all renders without data. A literal in the hook would be a new array each time and
 * rerun whatever depends on `copied`.
 */
const none: CopiedSignal[] = [];

/** The signals that the signed-in user tracks, and the writes for them. */
export function useCopiedSignals() {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const query = copiedSignals(userId);
  // Copies only change how buttons look and move nothing, so the page needn't wait for this read.
  const read = useQuery({ ...query, meta: { shows: ["copied_signals"], fillsIn: true } });
  const { data: copied = none, isLoading, error, refetch } = read;

  // Called within the mutation functions, so a missing user makes the write fail and doesn't break
  // the render of a page that is open to guests.
  const signedIn = (): string => {
    if (!userId) throw new Error("Not authenticated");
    return userId;
  };
  const { mutate: copySignal, isPending } = useSingleMutation({
    mutationKey,
    mutationFn: async (copy: NewCopy) => insertCopy(signedIn(), copy),
    // The new copy goes first because the read sorts the newest first. Where no list is cached
    // yet, `known` is undefined and stays so; a list of this one copy would pass for the whole.
    onSuccess: (copy) => queries.setQueryData(query.queryKey, (known) => known && [copy, ...known]),
    meta: {
      changes: ["copied_signals"],
      done: "Signal saved! It will be logged to your journal when it closes.",
      failed: "Failed to save signal",
    },
  });
  const { mutate: removeCopiedSignal } = useSingleMutation({
    mutationKey,
    mutationFn: async (signalId: string) => {
      await rowsOf(copies().delete().eq("user_id", signedIn()).eq("signal_id", signalId));
    },
    onSuccess: (_, signalId) =>
      queries.setQueryData(query.queryKey, (known) => known?.filter(({ signal_id }) => signal_id !== signalId)),
    meta: {
      changes: ["copied_signals"],
      done: "Signal removed from copy list",
      failed: "Failed to remove signal",
      reason: "unsaid",
    },
  });

  // Finds nothing until the list has been read, so `isSignalCopied` is false while loading, also
  // for a signal that is tracked.
  const getCopiedSignal = (signalId: string) => copied.find(({ signal_id }) => signal_id === signalId);
  return {
    copiedSignals: copied,
    isLoading,
    error,
    refetch,
    isChanging: isPending,
    copySignal: (copy: NewCopy) => copySignal(copy),
    removeCopiedSignal: (signalId: string) => removeCopiedSignal(signalId),
    getCopiedSignal,
    isSignalCopied: (signalId: string) => getCopiedSignal(signalId) !== undefined,
  };
}
