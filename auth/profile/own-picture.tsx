/*
 * Shows the user's picture with an upload control laid over it, which appears on hover, on focus
 * and while an upload runs. A chosen file goes through `takePicture`, and what passes is handed to
 * the mutation, which stores it and writes its address to the profile. The component keeps no copy
 * of the new picture: it draws whatever `picture` its parent passes.
 */
import { useMutation } from "@tanstack/react-query";
import { Camera, LoaderCircle } from "lucide-react";
import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";
import { saveOwnPicture } from "./own-profile";
import { takePicture } from "./pictures";

interface OwnPictureProps {
  userId: string;
  name: string;
  picture: string | null | undefined;
}

/** The user's picture, which is also the way to another one. */
export function OwnPicture({ userId, name, picture }: OwnPictureProps) {
  const upload = useMutation({
    mutationFn: (file: File) => saveOwnPicture(userId, file),
    meta: { changes: ["profiles"], done: "Avatar updated", failed: "Failed to upload avatar" },
  });

  // Takes the element instead of the event, because React clears `currentTarget` once the handler
  // has returned.
  const pick = async (input: HTMLInputElement) => {
    const file = await takePicture(input, "Image must be under 2MB");
    // Null means that nothing was chosen or that `takePicture` has already told the user what is
    // wrong.
    if (file) upload.mutate(file);
  };

  return (
    <div className="relative size-16 shrink-0">
      <Portrait name={name} picture={picture} className="size-16" />
      <label
        className={cn(
          "absolute inset-0 flex cursor-pointer items-center justify-center rounded-full bg-black/60 text-white opacity-0 transition-opacity focus-within:opacity-100 focus-within:ring-2 focus-within:ring-ring focus-within:ring-offset-2 focus-within:ring-offset-card hover:opacity-100",
          upload.isPending && "cursor-default opacity-100",
        )}
      >
        {upload.isPending ? (
          <LoaderCircle aria-hidden className="size-5 animate-spin" />
        ) : (
          <Camera aria-hidden className="size-5" />
        )}
        <input
          type="file"
          accept="image/*"
          className="sr-only"
          aria-label={upload.isPending ? "Uploading avatar" : "Upload avatar"}
          disabled={upload.isPending}
          onChange={(event) => pick(event.currentTarget)}
        />
      </label>
    </div>
  );
}
