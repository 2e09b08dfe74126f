import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { partingClient } from "~/core/backend/client";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { secondsSince } from "../elapsed";
import type { LiveStream } from "../live-stream";
import { useViewerCount } from "../use-viewer-count";
import { captureMedia, releaseMedia, type StreamVideoSource } from "./capture-media";
import { insertLiveStream, markEnded, pastBroadcasts } from "./own-streams";
import { useStreamRecorder } from "./use-stream-recorder";

/** What the provider fills in before going live. */
export interface StreamDraft {
  title: string;
  description: string;
  source: StreamVideoSource;
}

/** The stream that is on air from this page. */
export interface Broadcast {
  stream: LiveStream;
  /** Null once the stream was ended here, even if the backend couldn't be told. */
  media: MediaStream | null;
}

/**
 * Starts the camera before the stream is announced, so that viewers have something to see. When the stream can't be
 * stored, the camera goes off again.
 */
export async function startLiveStream(providerId: string, { source, ...texts }: StreamDraft): Promise<Broadcast> {
  const media = await captureMedia(source);
  try {
    return { stream: await insertLiveStream({ provider_id: providerId, ...texts }), media };
  } catch (error) {
    releaseMedia(media);
    throw error;
  }
}

interface End {
  broadcast: Broadcast;
  client: ReturnType<typeof partingClient>;
}

export function endLiveStream({ broadcast: { stream }, client }: End): Promise<LiveStream> {
  const duration = secondsSince(stream.started_at ?? stream.created_at);
  return markEnded(stream.id, { duration_seconds: duration }, client);
}

/** Puts the provider on air and off again. The stream also ends when its page is left or closed. */
export function useBroadcast(providerId: string) {
  const queries = useQueryClient();
  const [broadcast, setBroadcast] = useState<Broadcast | null>(null);
  const viewers = useViewerCount(broadcast?.stream.id, false);
  const recorder = useStreamRecorder(broadcast?.stream.id ?? "");
  const isHere = useRef(true);

  const end = useSingleMutation<End, LiveStream>({
    mutationKey: ["end-live-stream"],
    mutationFn: endLiveStream,
    onSuccess: (ended) => {
      // Until the list is read again, it would offer to end this stream.
      queries.setQueryData(pastBroadcasts(providerId).queryKey, (rows) =>
        rows?.map((row) => (row.id === ended.id ? ended : row)),
      );
      setBroadcast(null);
    },
    onError: (error) => console.error("Stop stream failed:", error),
    meta: { changes: ["live_streams"], done: "Stream ended", failed: "Failed to end stream cleanly", reason: "unsaid" },
  });
  const finish = (broadcast: Broadcast) => {
    recorder.stopRecording();
    releaseMedia(broadcast.media);
    setBroadcast({ ...broadcast, media: null });
    end.mutate({ broadcast, client: partingClient() });
  };

  const start = useSingleMutation<StreamDraft, Broadcast>({
    mutationKey: ["start-live-stream"],
    mutationFn: (draft) => startLiveStream(providerId, draft),
    // When the provider has left the page while the browser asked for the camera, the stream ends at once.
    onSuccess: (started) => (isHere.current ? setBroadcast(started) : finish(started)),
    onError: (error) => console.error("Start stream failed:", error),
    meta: {
      changes: ["live_streams"],
      done: "You're live!",
      failed: "Failed to start stream. Please check camera/mic permissions.",
      reason: "unsaid",
    },
  });

  const endBroadcast = () => {
    if (broadcast) finish(broadcast);
  };
  const leave = useEffectEvent(endBroadcast);
  useEffect(() => {
    const onHide = () => leave();
    isHere.current = true;
    window.addEventListener("pagehide", onHide);
    return () => {
      isHere.current = false;
      window.removeEventListener("pagehide", onHide);
      onHide();
    };
  }, []);

  // Staff can end a stream, too. Its state is read every minute, so that its provider doesn't go on talking to nobody.
  const streams = useQuery({
    ...pastBroadcasts(providerId),
    refetchInterval: broadcast ? 60_000 : false,
    refetchIntervalInBackground: true, // the provider may be showing another window
  });
  const isOver = streams.data?.some(({ id, status }) => id === broadcast?.stream.id && status !== "live");
  const leaveForOthers = useEffectEvent(() => {
    if (!broadcast?.media) return; // ended here
    endBroadcast();
    say("info", "This stream was ended by our team or from another device.");
  });
  useEffect(() => {
    if (isOver) leaveForOthers();
  }, [isOver]);

  const [picture] = broadcast?.media?.getVideoTracks() ?? [];
  useEffect(() => {
    // The picture also ends when "Stop sharing" is pressed in the browser's own bar, or the camera is pulled out.
    const onEnded = () => leave();
    if (picture?.readyState === "ended") onEnded();
    picture?.addEventListener("ended", onEnded);
    return () => picture?.removeEventListener("ended", onEnded);
  }, [picture]);

  return { broadcast, viewers, recorder, start, isEnding: end.isPending, end: endBroadcast };
}
