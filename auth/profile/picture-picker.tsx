/*
 * Lets somebody choose a picture by clicking either the portrait or the plus button, both of which
 * open the same hidden file input. Nothing is uploaded here: a file that passes `takePicture` goes
 * to `onPick`, and the parent decides what `picture` shows next.
 */
import { Plus } from "lucide-react";
import { useId, useRef } from "react";
import { Button } from "~/ui/button";
import { Portrait } from "~/ui/portrait";
import { takePicture } from "./pictures";

interface PicturePickerProps {
  picture: string;
  /** Its letters stand for a missing picture. */
  name: string;
  onPick: (file: File) => void;
}

export function PicturePicker({ picture, name, onPick }: PicturePickerProps) {
  const id = useId();
  // The input is hidden and can't take the focus, so the button reaches it through this ref.
  const chooser = useRef<HTMLInputElement>(null);

  const pick = async (input: HTMLInputElement) => {
    // The default limit is 2 * 1024 * 1024 = 2,097,152 bytes; a file of exactly that size still
    // passes.
    const file = await takePicture(input, "Image must be less than 2MB");
    if (file) onPick(file);
  };

  return (
    <div className="relative">
      <label htmlFor={id} className="block cursor-pointer rounded-full">
        <Portrait name={name} picture={picture} className="size-20" />
      </label>
      <Button
        size="icon-sm"
        aria-label="Upload avatar"
        className="absolute -right-1 -bottom-1 rounded-full ring-2 ring-card"
        type="button"
        onClick={() => chooser.current?.click()}
      >
        <Plus aria-hidden />
      </Button>
      <input
        ref={chooser}
        id={id}
        type="file"
        accept="image/*"
        aria-label="Choose avatar image"
        className="hidden"
        onChange={(event) => pick(event.currentTarget)}
      />
    </div>
  );
}
