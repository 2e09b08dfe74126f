/*
 * Offers two ways to stop a stream: ending it, which updates the row directly, and banning the
 * streamer, which a database function does. Each has its own mutation and busy state, under the
 * key they share for the stream. Ending happens at the first press, while a ban is confirmed
 * first.
 */
import { decide } from "~/admin/decide";
import { endText } from "~/admin/governance/bans";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { rightNow } from "~/ui/clock";
import { SubmitButton } from "~/ui/submit-button";
import type { LiveStream } from "./newest-streams";

/**
 * The second argument looks for this stream with the status "banned", the sign that the ban is
 * already stored. It is passed as a function, so nothing is read unless `unlessDone` calls it. No
 * match gives null and not an error.
 */
const banStreamer = (streamId: string): Promise<unknown> =>
  unlessDone<unknown>(rowsOf(getBackendClient().rpc("ban_streamer", { _stream_id: streamId })), () =>
    oneOrNone(
      getBackendClient().from("live_streams").select("id").eq("id", streamId).eq("status", "banned").maybeSingle(),
    ),
  );

/** Ends a stream at once, or bans whoever runs it, which ends it too. */
export function StreamButtons({ stream: { id, status, providers: streamer } }: { stream: LiveStream }) {
  const mutationKey = ["live_streams", id];
  const end = useSingleMutation({
    mutationKey,
    // The status has to be the one on screen: if a scheduled stream has gone live meanwhile, the
    // condition no longer fits the row.
    mutationFn: async (_, { client }) => {
      await decide("live_streams", { id, status }, { status: "ended", ended_at: rightNow().toISOString() }, client);
    },
    meta: { changes: ["live_streams"], done: "Stream ended", failed: "Failed to end stream" },
  });
  const ban = useSingleMutation({
    mutationKey,
    // Only the stream's id is sent, so the database has to find out whose stream it is.
    mutationFn: () => banStreamer(id),
    meta: {
      changes: ["live_streams", "user_bans"],
      done: "Streamer banned and stream ended",
      failed: "Failed to ban streamer",
    },
  });
  // Cancelling changes nothing. Without a joined provider the question says "this streamer".
  const askAndBan = () => {
    const question = `Ban ${streamer?.name ?? "this streamer"}? This will also end the stream.`;
    if (window.confirm(`${question} ${endText(null)}`)) ban.mutate();
  };
  return (
    <>
      <SubmitButton type="button" variant="outline" size="sm" isBusy={end.isPending} onClick={() => end.mutate()}>
        End
      </SubmitButton>
      <SubmitButton
        type="button"
        variant="outline"
        size="sm"
        className="text-sell"
        isBusy={ban.isPending}
        onClick={askAndBan}
      >
        Ban
      </SubmitButton>
    </>
  );
}
