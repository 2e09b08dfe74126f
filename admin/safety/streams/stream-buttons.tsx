import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { SubmitButton } from "~/ui/submit-button";

/** Ends a stream at once, or bans whoever runs it, which ends it too. */
export function StreamButtons({ id, status }: Pick<Tables<"live_streams">, "id" | "status">) {
  const mutationKey = ["live_streams", id];
  const end = useSingleMutation({
    mutationKey,
    mutationFn: async (_, { client }) => {
      await decide("live_streams", { id, status }, { status: "ended", ended_at: new Date().toISOString() }, client);
    },
    meta: { changes: ["live_streams"], done: "Stream ended", failed: "Failed to end stream" },
  });
  const ban = useSingleMutation({
    mutationKey,
    mutationFn: () => rowsOf(getBackendClient().rpc("ban_streamer", { _stream_id: id })),
    meta: {
      changes: ["live_streams", "user_bans"],
      done: "Streamer banned and stream ended",
      failed: "Failed to ban streamer",
    },
  });
  const askAndBan = () => {
    if (window.confirm("Ban this streamer? This will also end the stream.")) ban.mutate();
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
