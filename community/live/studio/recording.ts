import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { storeFile } from "~/core/backend/store-file";
import { writeDuration } from "./write-duration";

export interface Recording {
  /** The stream that was on air when the recording began. */
  streamId: string;
  file: Blob;
  seconds: number;
  /** Where the file lies, once it is stored. */
  url?: string;
  /** Lets the tab be closed again without a question. */
  freeTab: () => void;
}

const formats = ["video/webm;codecs=vp9", "video/webm", "video/mp4"];

/** The best that this browser can write. Firefox refuses vp8 by name where there is sound, too. */
export const recordingFormat = () => formats.find((format) => MediaRecorder.isTypeSupported(format));

/** What a recording's name ends with. */
export const endingOf = ({ type }: Blob): string => type.replace("video/", "");

const beginning = 1024;

/** The recorded pieces as one file that knows its length. */
export async function joinPieces(pieces: Blob[], seconds: number): Promise<Blob> {
  const whole = new Blob(pieces);
  const type = pieces[0]?.type.replace(/;.*/, "");
  const start = new Uint8Array(await whole.slice(0, beginning).arrayBuffer());
  return new Blob([writeDuration(start, seconds * 1000), whole.slice(beginning)], { type });
}

/** Stores the file and names it in the stream's row, where viewers find it. A second try goes on where the first ended. */
export async function storeRecording(recording: Recording): Promise<string> {
  const { streamId, file, seconds } = recording;
  recording.url ??= await storeFile("stream-recordings", `${streamId}-${Date.now()}.${endingOf(file)}`, file);
  const row = getBackendClient()
    .from("live_streams")
    .update({ recording_url: recording.url, recording_duration: seconds })
    .eq("id", streamId);
  await savedRow(row.select("id").maybeSingle(), "The stream was not changed");
  return recording.url;
}

/** Makes the browser ask before the tab is closed, until the returned function is called. */
export function holdTab(): () => void {
  const ask = (event: BeforeUnloadEvent) => event.preventDefault();
  window.addEventListener("beforeunload", ask);
  return () => window.removeEventListener("beforeunload", ask);
}
