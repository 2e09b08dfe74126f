import { type ComponentProps, useRef, useState } from "react";
import { cn } from "./cn";

interface DropZoneProps extends Omit<ComponentProps<"button">, "onDrop"> {
  /** Which files the chooser offers: "image/*". */
  accept: string;
  /** Gets the one file that was chosen. */
  onChoose: (file: File) => void;
  /** Gets all that were dropped, of whatever kind. */
  onDrop: (files: File[]) => void;
  /** It takes nothing meanwhile. A disabled one would leave a dropped file to the browser, which opens it. */
  isBusy?: boolean;
}

/** A field for a file, which is chosen by a press or dropped here. */
export function DropZone({ accept, onChoose, onDrop, isBusy = false, className, ...button }: DropZoneProps) {
  const chooser = useRef<HTMLInputElement>(null);
  const [isOver, setOver] = useState(false);
  return (
    <>
      <button
        {...button}
        type="button"
        aria-disabled={isBusy}
        onClick={() => !isBusy && chooser.current?.click()}
        onDragOver={(event) => {
          event.preventDefault();
          setOver(true);
        }}
        onDragLeave={() => setOver(false)}
        onDrop={(event) => {
          event.preventDefault();
          setOver(false);
          if (!isBusy) onDrop([...event.dataTransfer.files]);
        }}
        className={cn(
          "flex min-h-36 w-full flex-col items-center justify-center gap-1.5 rounded-sm border border-dashed border-muted-foreground/50 bg-field p-4 text-xs text-muted-foreground transition-colors hover:border-primary aria-disabled:opacity-60",
          isOver && "border-primary bg-secondary",
          className,
        )}
      />
      <input
        ref={chooser}
        type="file"
        accept={accept}
        hidden
        onChange={({ target }) => {
          const [file] = target.files ?? [];
          if (file) onChoose(file);
          // The same file can be chosen again after it was taken out.
          target.value = "";
        }}
      />
    </>
  );
}
