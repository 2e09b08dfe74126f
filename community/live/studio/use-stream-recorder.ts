/*
 * Records a MediaStream in the browser and hands the finished file to an upload. startRecording
 * gathers the pieces in memory; however the recorder stops, its onstop handler joins them and
 * starts the upload. The recording carries its own freeTab, which is called after a successful
 * upload or when there was nothing to store.
 */
import { useMutation } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import { secondsSince, useElapsedSeconds } from "../elapsed";
import { offerRecording } from "./offer-recording";
import { markRecording } from "./own-streams";
import { holdTab, joinPieces, recordingFormat, storeRecording } from "./recording";

/** Records the stream that is on air, and stores the recording once it stops, on whatever page the provider is by then. */
export function useStreamRecorder(streamId: string, onRecordingComplete?: (url: string) => void) {
  const current = useRef<MediaRecorder | null>(null);
  const [startedAt, setStartedAt] = useState<string | null>(null);
  const upload = useMutation({
    mutationFn: storeRecording,
    onSuccess: (url, { freeTab }) => {
      freeTab();
      onRecordingComplete?.(url);
    },
    onError: (error, recording) => {
      console.error("Failed to upload recording:", error);
      // The retry passes the same recording on, so its pieces and its freeTab are still there for
      // the next attempt.
      offerRecording(recording, () => upload.mutate(recording));
    },
    meta: { changes: ["live_streams"], done: "Recording saved successfully!" },
  });

  const stopRecording = () => {
    // The ref keeps a recorder that has already stopped, so its state is checked too. Without a
    // running recording this does nothing.
    if (current.current && current.current.state !== "inactive") current.current.stop();
  };

  const startRecording = async (media: MediaStream) => {
    try {
      const recorder = new MediaRecorder(media, { mimeType: recordingFormat(), videoBitsPerSecond: 2_500_000 });
      const begin = rightNow().toISOString();
      const pieces: Blob[] = [];
      // Does nothing until the recorder has started, so onstop can call it in any case.
      let freeTab = () => {};
      recorder.ondataavailable = ({ data }) => {
        if (data.size > 0) pieces.push(data);
      };
      // It also stops by itself, when the camera goes or something fails.
      recorder.onstop = async () => {
        // Taken before the pieces are joined, so that the time this needs isn't counted.
        const seconds = secondsSince(begin);
        setStartedAt(null);
        // This streamId is the one from when the recording began, even if the hook has been given
        // another or an empty one since.
        void markRecording(streamId, false);
        if (pieces.length === 0) return freeTab();
        upload.mutate({ streamId, file: await joinPieces(pieces, seconds), seconds, freeTab });
      };
      recorder.onerror = (event) => {
        console.error("MediaRecorder error:", event);
        say("error", "Recording error occurred");
        stopRecording();
      };
      // Asks for a piece about every 1000 milliseconds. The last one arrives before onstop runs,
      // so nothing is missing there.
      recorder.start(1000);
      freeTab = holdTab();
      current.current = recorder;
      setStartedAt(begin);
      await markRecording(streamId, true);
      say("success", "Recording started");
    } catch (error) {
      console.error("Failed to start recording:", error);
      say("error", "Failed to start recording");
    }
  };

  return {
    isRecording: startedAt !== null,
    isUploading: upload.isPending,
    recordingDuration: useElapsedSeconds(startedAt),
    startRecording,
    stopRecording,
  };
}
