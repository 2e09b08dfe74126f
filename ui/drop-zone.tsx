import { type ComponentProps, useState } from "react";
import { cn } from "./cn";
import { useFileChooser } from "./use-file-chooser";

interface DropZoneProps extends Omit<ComponentProps<"button">, "onDrop"> {
  /** Which files the chooser offers: "image/*". */
  accept: string;
  /** Gets the one file that was chosen. */
  onChoose: (file: File) => void;
  /** Gets all that were dropped, of whatever kind. */
  onDrop: (files: File[]) => void;
  /**
   * Whether it takes no files for now. It isn't disabled then, since the browser would open a file that is dropped on a
   * disabled button.
   */
  isBusy?: boolean;
}

/** A field for a file, which is chosen by a press or dropped here. */
export function DropZone({ accept, onChoose, onDrop, isBusy = false, className, ...button }: DropZoneProps) {
  const chooser = useFileChooser({ accept, onChoose });
  const [isOver, setOver] = useState(false);
  return (
    <>
      <button
        {...button}
        type="button"
        aria-disabled={isBusy}
        onClick={() => !isBusy && chooser.open()}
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
      {chooser.input}
    </>
  );
}
