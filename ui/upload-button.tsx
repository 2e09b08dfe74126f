import { Upload } from "lucide-react";
import { type ComponentProps, useRef } from "react";
import { SubmitButton } from "./submit-button";

interface UploadButtonProps extends Omit<ComponentProps<typeof SubmitButton>, "type" | "onClick" | "icon"> {
  /** Names the field that it opens. */
  name: string;
  /** Which files the chooser offers: "image/*". */
  accept: string;
  onChoose: (file: File) => void;
}

/** Opens the chooser for a file that is sent at once. */
export function UploadButton({ name, accept, onChoose, ...button }: UploadButtonProps) {
  const chooser = useRef<HTMLInputElement>(null);
  return (
    <>
      <input
        ref={chooser}
        type="file"
        hidden
        aria-label={name}
        accept={accept}
        onChange={({ target }) => {
          const [file] = target.files ?? [];
          if (file) onChoose(file);
          // So that the same file can be chosen again.
          target.value = "";
        }}
      />
      <SubmitButton
        variant="outline"
        {...button}
        type="button"
        icon={Upload}
        onClick={() => chooser.current?.click()}
      />
    </>
  );
}
