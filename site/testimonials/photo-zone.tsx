/*
 * Takes a photo by choice or drop, checks it and shows a round preview. The parent owns the file:
 * an accepted one goes up through onChange and comes back as value, from which the preview is
 * read.
 */
import { ImagePlus, X } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { say } from "~/core/say";
import { DropZone } from "~/ui/drop-zone";

const mostBytes = 5 * 1024 * 1024;

/**
 * Tells the user the first reason for a refusal, with size before type. A file of exactly
 * 5,242,880 bytes still passes. A file for which the browser knows no type is refused.
 */
function isGoodPhoto(file: File): boolean {
  if (file.size > mostBytes) say("error", "Photo must be less than 5MB");
  else if (!file.type.startsWith("image/")) say("error", "Please upload an image file");
  else return true;
  return false;
}

interface PhotoZoneProps {
  value: File | null;
  onChange: (photo: File | null) => void;
}

/** A field for a photo, which is chosen by a press or dropped here. It shows the photo as others will see it. */
export function PhotoZone({ value, onChange, ...field }: PhotoZoneProps) {
  const zone = useRef<HTMLButtonElement>(null);
  const preview = usePreview(value);
  // A refused file leaves the earlier photo in place. A drop without files gives undefined here
  // and is ignored.
  const take = (file: File | undefined) => {
    if (file && isGoodPhoto(file)) onChange(file);
  };
  // The remove button vanishes together with the photo, so the focus is moved to the zone;
  // otherwise keyboard users would lose their place.
  const remove = () => {
    onChange(null);
    zone.current?.focus();
  };
  return (
    <div className="relative">
      <DropZone
        {...field}
        ref={zone}
        aria-label="Upload testimonial photo"
        accept="image/*"
        onChoose={take}
        onDrop={([file]) => take(file)}
      >
        {preview ? (
          <img src={preview} alt="" className="size-24 rounded-full object-cover" />
        ) : (
          <>
            <ImagePlus aria-hidden className="mb-1 size-6" />
            <span className="text-sm text-foreground">Click to upload or drag and drop</span>
            <span>PNG, JPG or WEBP (max 5MB)</span>
          </>
        )}
      </DropZone>
      {value && (
        <button
          type="button"
          aria-label="Remove photo"
          onClick={remove}
          className="reach absolute! top-4 left-1/2 ml-6 flex size-7 items-center justify-center rounded-full border bg-card text-foreground shadow-sm hover:bg-secondary"
        >
          <X aria-hidden className="size-4" />
        </button>
      )}
    </div>
  );
}

/** The photo as an address that a picture can show. */
function usePreview(photo: File | null): string | undefined {
  // The address is kept with the file it was read from, so that the two can be compared below.
  const [preview, setPreview] = useState<{ of: File; address: string }>();
  useEffect(() => {
    if (!photo) return;
    const reader = new FileReader();
    reader.onload = () => setPreview({ of: photo, address: String(reader.result) });
    reader.readAsDataURL(photo);
    // Stops a slow read of the former photo from finishing after the next one and replacing its
    // preview.
    return () => reader.abort();
  }, [photo]);
  // Until a new photo has been read, the state still holds the former one. The comparison hides
  // that at once, also after the photo is removed.
  return preview && preview.of === photo ? preview.address : undefined;
}
