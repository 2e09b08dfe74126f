import { ImagePlus, X } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { say } from "~/core/say";
import { cn } from "~/ui/cn";

const mostBytes = 5 * 1024 * 1024;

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

/** A photo, chosen by a press or dropped here; it is shown as it will be seen. */
export function PhotoZone({ value, onChange, ...field }: PhotoZoneProps) {
  const chooser = useRef<HTMLInputElement>(null);
  const zone = useRef<HTMLButtonElement>(null);
  const [isOver, setOver] = useState(false);
  const preview = usePreview(value);

  const take = (files: FileList | null) => {
    const [file] = files ?? [];
    if (file && isGoodPhoto(file)) onChange(file);
  };
  const remove = () => {
    onChange(null);
    zone.current?.focus();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: dropping a file is a second way; the button is the first
    <div
      className="relative"
      onDragOver={(event) => {
        event.preventDefault();
        setOver(true);
      }}
      onDragLeave={() => setOver(false)}
      onDrop={(event) => {
        event.preventDefault();
        setOver(false);
        take(event.dataTransfer.files);
      }}
    >
      <button
        {...field}
        ref={zone}
        type="button"
        aria-label="Upload testimonial photo"
        onClick={() => chooser.current?.click()}
        className={cn(
          "flex min-h-36 w-full flex-col items-center justify-center gap-1.5 rounded-sm border border-dashed border-muted-foreground/50 bg-field p-4 text-xs text-muted-foreground transition-colors hover:border-primary",
          isOver && "border-primary bg-secondary",
        )}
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
      </button>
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
      <input
        ref={chooser}
        type="file"
        accept="image/*"
        hidden
        onChange={({ target }) => {
          take(target.files);
          // The same photo can be chosen again after it was taken out.
          target.value = "";
        }}
      />
    </div>
  );
}

/** The photo as an address that a picture can show. */
function usePreview(photo: File | null): string | undefined {
  const [preview, setPreview] = useState<{ of: File; address: string }>();
  useEffect(() => {
    if (!photo) return;
    const reader = new FileReader();
    reader.onload = () => setPreview({ of: photo, address: String(reader.result) });
    reader.readAsDataURL(photo);
    return () => reader.abort();
  }, [photo]);
  return preview && preview.of === photo ? preview.address : undefined;
}
