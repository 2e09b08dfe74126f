import { downloadGeneratedFile } from "~/core/download-generated-file";
import { Button } from "~/ui/button";
import { endingOf, type Recording } from "./recording";

/** Keeps a recording that couldn't be stored, in a toast that stays on every further page. */
export function offerRecording(recording: Recording, retry: () => void): void {
  let id: string | number | undefined;
  const offer = async (isOnDevice: boolean) => {
    const { toast } = await import("sonner");
    id = toast.error("Failed to save recording", {
      id,
      duration: Number.POSITIVE_INFINITY,
      // Until there is another copy of the recording, the toast can't simply be closed.
      dismissible: isOnDevice,
      closeButton: isOnDevice,
      action: { label: "Retry", onClick: retry },
      cancel: (
        <Button variant="outline" size="sm" onClick={save}>
          Save to device
        </Button>
      ),
    });
  };
  const save = () => {
    downloadGeneratedFile(recording.file, `${recording.streamId}.${endingOf(recording.file)}`, recording.file.type);
    recording.freeTab();
    void offer(true);
  };
  void offer(false);
}
