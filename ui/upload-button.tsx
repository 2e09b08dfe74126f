import { Upload } from "lucide-react";
import type { ComponentProps } from "react";
import { SubmitButton } from "./submit-button";
import { useFileChooser } from "./use-file-chooser";

interface UploadButtonProps extends Omit<ComponentProps<typeof SubmitButton>, "type" | "onClick" | "icon"> {
  /** The name of the file field that it opens. */
  name: string;
  /** Which files the chooser offers: "image/*". */
  accept: string;
  onChoose: (file: File) => void;
}

/** Opens the chooser for a file that is sent at once. */
export function UploadButton({ name, accept, onChoose, ...button }: UploadButtonProps) {
  const chooser = useFileChooser({ name, accept, onChoose });
  return (
    <>
      {chooser.input}
      <SubmitButton variant="outline" {...button} type="button" icon={Upload} onClick={chooser.open} />
    </>
  );
}
