/** Where a stream's pictures come from: camera and microphone, or a shared screen with its sound. */
export type StreamVideoSource = "camera" | "screen";

export const captureMedia = (source: StreamVideoSource): Promise<MediaStream> => {
  const both = { video: true, audio: true };
  return source === "screen" ? navigator.mediaDevices.getDisplayMedia(both) : navigator.mediaDevices.getUserMedia(both);
};

/** Phones have no screen to share. */
export const canShareScreen = (): boolean => "getDisplayMedia" in (navigator.mediaDevices ?? {});

export function releaseMedia(media: MediaStream | null): void {
  for (const track of media?.getTracks() ?? []) track.stop();
}
