import { Plus } from "lucide-react";
import { useId, useRef } from "react";
import { say } from "~/core/say";
import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";
import { Button } from "~/ui/button";
import { mostPictureBytes, takeFile } from "./pictures";

interface PicturePickerProps {
  picture: string;
  /** Stands where there is no picture. */
  letter: string;
  onPick: (file: File) => void;
}

export function PicturePicker({ picture, letter, onPick }: PicturePickerProps) {
  const id = useId();
  const chooser = useRef<HTMLInputElement>(null);

  const pick = (input: HTMLInputElement) => {
    const file = takeFile(input);
    if (!file) return;
    if (file.size > mostPictureBytes) say("error", "Image must be less than 2MB");
    else onPick(file);
  };

  return (
    <div className="relative">
      <label htmlFor={id} className="block cursor-pointer rounded-full">
        <Avatar className="size-20">
          <AvatarImage src={picture || null} alt="" />
          <AvatarFallback className="text-2xl font-semibold">{letter}</AvatarFallback>
        </Avatar>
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
