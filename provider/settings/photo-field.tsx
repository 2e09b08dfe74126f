/*
 * Shows the current picture with two buttons that open the same hidden file input. A picked file
 * goes through takePicture and then up to the parent, which owns the preview and the saving, so
 * nothing is uploaded from here.
 */
import { Camera } from "lucide-react";
import { useRef } from "react";
import { takePicture } from "~/auth/profile/pictures";
import { Button } from "~/ui/button";
import { Portrait } from "~/ui/portrait";

/**
 * 5 × 1024 × 1024 bytes, the 5MB that the message and the hint speak of. Change all three
 * together.
 */
const mostBytes = 5_242_880;

interface PhotoFieldProps {
  picture: string | null;
  /** Its letters stand for a missing picture. */
  name: string;
  onPick: (file: File) => void;
}

export function PhotoField({ picture, name, onPick }: PhotoFieldProps) {
  const chooser = useRef<HTMLInputElement>(null);
  // The input is hidden, so a click on it from code opens the file chooser.
  const choose = () => chooser.current?.click();
  const pick = async (input: HTMLInputElement) => {
    const file = await takePicture(input, "Image must be less than 5MB", mostBytes);
    // Without a file from takePicture, the parent isn't told and the earlier picture stays.
    if (file) onPick(file);
  };
  return (
    <div className="mt-4 flex items-center gap-4">
      <div className="relative shrink-0">
        <Portrait name={name} picture={picture} className="size-24" />
        <Button
          type="button"
          variant="secondary"
          size="icon"
          aria-label="Change profile photo"
          className="absolute right-0 bottom-0 rounded-full ring-2 ring-card"
          onClick={choose}
        >
          <Camera aria-hidden />
        </Button>
      </div>
      <div>
        <Button type="button" variant="outline" size="lg" onClick={choose}>
          Upload new photo
        </Button>
        <p className="mt-1.5 text-xs text-muted-foreground">JPG, PNG or GIF. Max 5MB.</p>
      </div>
      <input
        ref={chooser}
        type="file"
        accept="image/*"
        aria-label="Upload profile photo"
        className="hidden"
        onChange={(event) => pick(event.currentTarget)}
      />
    </div>
  );
}
