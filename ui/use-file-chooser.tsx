import { type ReactNode, useRef } from "react";

interface FileChooserOptions {
  /** Names the input. */
  name?: string;
  /** Which files it offers: "image/*". */
  accept: string;
  onChoose: (file: File) => void;
}

/**
 * A hidden input for one file, and a function that opens it. The input forgets the file at once, so that the same one
 * can be chosen again.
 */
export function useFileChooser({ name, accept, onChoose }: FileChooserOptions): { input: ReactNode; open: () => void } {
  const field = useRef<HTMLInputElement>(null);
  return {
    open: () => field.current?.click(),
    input: (
      <input
        ref={field}
        type="file"
        hidden
        aria-label={name}
        accept={accept}
        onChange={({ target }) => {
          const [file] = target.files ?? [];
          target.value = "";
          if (file) onChoose(file);
        }}
      />
    ),
  };
}
