/*
 * Shows the provider the captured picture and the controls for a running stream. `studio` brings
 * the viewer count, the recorder and the way to end the stream, while `broadcast` brings the
 * stream's row and the captured media. The camera and microphone switches act directly on the
 * media's tracks; recording and ending go through `studio`.
 */
import { Circle, CircleStop, LoaderCircle, Mic, MicOff, Users, Video, VideoOff } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { SubmitButton } from "~/ui/submit-button";
import { formatElapsed, formatMinutes, useElapsedSeconds } from "../elapsed";
import { LiveBadge, PictureBadge } from "../live-badge";
import type { Broadcast, useBroadcast } from "./use-broadcast";

interface LiveViewProps {
  /**
   * The hook's result is handed down rather than the hook being called again here, which would
   * create a second, separate state.
   */
  studio: ReturnType<typeof useBroadcast>;
  broadcast: Broadcast;
}

/** The provider's own picture with everything that can be done while on air. */
export function LiveView({ studio, broadcast: { stream, media } }: LiveViewProps) {
  // Counts from the start time in the row, not from the moment this view appears.
  const elapsed = useElapsedSeconds(stream.started_at);
  // The preview is muted because the provider would otherwise hear their own microphone, which
  // could pick the sound up again and echo.
  return (
    <Card className="overflow-hidden">
      <div className="relative">
        <video
          ref={(screen) => {
            // React has no attribute for a media stream, so it is set on the element itself. This
            // inline ref runs again after each render, and assigning `srcObject` makes the video
            // load anew, so the comparison keeps the picture from restarting each time the view is
            // redrawn.
            if (screen && screen.srcObject !== media) screen.srcObject = media;
          }}
          autoPlay
          muted
          playsInline
          aria-label="Your stream"
          className="aspect-video max-h-[55vh] w-full bg-black object-contain"
        />
        <div className="absolute inset-x-3 top-3 flex items-center gap-2">
          <LiveBadge />
          <PictureBadge className="figure">{formatElapsed(elapsed)}</PictureBadge>
          <PictureBadge className="ml-auto">
            <Users aria-hidden />
            {studio.viewers} watching
          </PictureBadge>
        </div>
      </div>
      <div className="flex flex-wrap items-center gap-2 border-b p-3">
        <TrackSwitch
          track={media?.getVideoTracks()[0]}
          names={["Disable camera", "Enable camera"]}
          icons={[Video, VideoOff]}
        />
        <TrackSwitch
          track={media?.getAudioTracks()[0]}
          names={["Mute microphone", "Unmute microphone"]}
          icons={[Mic, MicOff]}
        />
        <RecordButton recorder={studio.recorder} media={media} />
        <SubmitButton
          type="button"
          variant="destructive"
          size="lg"
          icon={CircleStop}
          isBusy={studio.isEnding}
          onClick={studio.end}
          // On a phone it has a line of its own: the record button grows while it counts.
          className="max-sm:w-full sm:ml-auto"
        >
          End Stream
        </SubmitButton>
      </div>
      <div className="p-4">
        <h2 className="text-base font-semibold wrap-anywhere">{stream.title}</h2>
        {stream.description && (
          <p className="mt-1 text-sm wrap-anywhere whitespace-pre-line text-muted-foreground">{stream.description}</p>
        )}
      </div>
    </Card>
  );
}

interface TrackSwitchProps {
  /** A shared screen may come without sound. */
  track: MediaStreamTrack | undefined;
  /**
   * The label says what a press will do: while the microphone is on, it is "Mute microphone".
   */
  names: [whileOn: string, whileOff: string];
  /**
   * The icon shows the present state instead: `Mic` while on, `MicOff` while off.
   */
  icons: [whileOn: typeof Mic, whileOff: typeof Mic];
}

function TrackSwitch({ track, names, icons }: TrackSwitchProps) {
  // Captured tracks start out enabled, hence true. The state mirrors the track because changing
  // `enabled` doesn't make React draw again.
  const [isOn, setOn] = useState(true);
  const Icon = icons[isOn ? 0 : 1];
  return (
    <Button
      variant={isOn ? "outline" : "sell"}
      size="icon"
      aria-label={names[isOn ? 0 : 1]}
      disabled={!track}
      onClick={() => {
        if (!track) return;
        // A disabled track gives black frames or silence but stays alive, so it can be switched on
        // again without another capture. Stopping it would be final. From on, `enabled` becomes
        // false, `isOn` follows, and index 1 picks the second name and icon.
        track.enabled = !track.enabled;
        setOn(track.enabled);
      }}
      className="size-9"
    >
      <Icon aria-hidden />
    </Button>
  );
}

interface RecordButtonProps {
  recorder: ReturnType<typeof useBroadcast>["recorder"];
  media: MediaStream | null;
}

function RecordButton({ recorder, media }: RecordButtonProps) {
  const { isRecording, recordingDuration } = recorder;
  // An earlier recording may still be uploading while this one runs. The button has to stop this one all the same.
  const isSaving = recorder.isUploading && !isRecording;
  // With an upload and a new recording running together, `isSaving` is false, so the button shows
  // the REC counter and can be pressed. With the upload alone it shows "Saving..." and is
  // disabled.
  return (
    <Button
      variant="outline"
      size="lg"
      aria-label={isRecording ? "Stop recording" : "Start recording"}
      disabled={isSaving || !media}
      onClick={({ detail }) => {
        // A double click would end the recording that it has just begun.
        if (detail > 1) return;
        // The click's `detail` counts presses in quick succession: 1 gets here, 2 has already
        // returned, and a press by keyboard, which counts as 0, gets here too.
        if (isRecording) recorder.stopRecording();
        else if (media) void recorder.startRecording(media);
      }}
    >
      {isSaving ? (
        <LoaderCircle aria-hidden className="animate-spin" />
      ) : (
        <Circle aria-hidden className={cn("fill-current text-sell", isRecording && "animate-pulse")} />
      )}
      <span className={cn(isRecording && "figure animate-pulse")}>
        {isSaving ? "Saving..." : isRecording ? `REC ${formatMinutes(recordingDuration)}` : "Record"}
      </span>
    </Button>
  );
}
