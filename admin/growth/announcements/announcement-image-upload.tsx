/*
 * Lets the user choose, drop or remove one picture and reports its address to the form that holds
 * it. A file passes the checks in `take`, is stored under a new name, and only then does onChange
 * get the address. The component keeps no address of its own: `value` decides whether the picture
 * or the drop zone is shown.
 */
import { Upload, X } from "lucide-react";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { newId } from "~/core/new-id";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { DropZone } from "~/ui/drop-zone";
import { Spinner } from "~/ui/spinner";

/**
 * 5 * 1024 * 1024 is 5242880 bytes. A file of exactly this size is still taken.
 */
const mostBytes = 5 * 1024 * 1024;

/**
 * Goes by the type that the browser reports. A file without a known type has an empty text there
 * and is refused.
 */
const isImage = ({ type }: File): boolean => type.startsWith("image/");

/** The key of the upload, by which forms wait for it. */
export const imageUpload = ["image-upload"];

interface AnnouncementImageUploadProps {
  /** The picture's address, or an empty text. */
  value: string;
  /**
   * Gets the new address after an upload, and an empty text when the picture is removed.
   */
  onChange: (address: string) => void;
}

/** One picture, stored as soon as it is chosen. */
export function AnnouncementImageUpload({ value, onChange }: AnnouncementImageUploadProps) {
  const upload = useSingleMutation({
    mutationKey: imageUpload,
    // The time and the end of a new id keep apart two files of the same name; only the extension
    // of the chosen name is kept.
    mutationFn: (file: File) =>
      storeFile("announcement-images", `${Date.now()}-${newId().slice(-6)}.${extensionOf(file.name)}`, file),
    onError: (error) => console.error("Upload error:", error),
    meta: { changes: [], done: "Image uploaded", failed: "Failed to upload image", reason: "unsaid" },
  });
  const take = (file: File) => {
    // The kind is checked before the size, so a large video is refused for being no image.
    if (!isImage(file)) say("error", "Only image files are allowed");
    else if (file.size > mostBytes) say("error", "Image must be less than 5MB");
    else upload.mutate(file, { onSuccess: onChange });
  };
  return (
    <div className="flex flex-col gap-1.5">
      <p className="text-xs leading-none font-medium text-muted-foreground">Image (optional)</p>
      {value ? (
        <div className="relative">
          <img src={value} alt="Announcement preview" className="h-40 w-full rounded-sm object-cover" />
          <Button
            type="button"
            variant="destructive"
            size="icon-sm"
            title="Remove image"
            aria-label="Remove image"
            className="absolute! top-2 right-2"
            onClick={() => onChange("")}
          >
            <X aria-hidden />
          </Button>
        </div>
      ) : (
        <DropZone
          accept="image/*"
          onChoose={take}
          onDrop={(files) => {
            // A drop can bring several files: the first image is taken and the others are left. A
            // drop without any image does nothing and says nothing.
            const image = files.find(isImage);
            if (image) take(image);
          }}
          isBusy={upload.isPending}
          className="min-h-28"
        >
          {upload.isPending ? (
            <>
              <Spinner /> Uploading...
            </>
          ) : (
            <>
              <Upload aria-hidden className="mb-1 size-5" />
              <span className="text-foreground">
                Drop an image here or <span className="brand-link">browse</span>
              </span>
              <span>Max 5MB</span>
            </>
          )}
        </DropZone>
      )}
    </div>
  );
}
