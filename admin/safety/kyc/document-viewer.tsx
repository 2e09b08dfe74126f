/*
 * Shows an uploaded file in a dialog, either as a picture with zoom and rotation or as a link that
 * opens it. The ending of the path makes the first choice, and a picture that fails to load
 * switches the viewer to the link. Zoom, rotation and that switch are local state, so they start
 * afresh when the viewer is mounted again.
 */
import { ExternalLink, FileText, RotateCw, ZoomIn, ZoomOut } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";

/**
 * Goes by the ending alone, in capitals or not: "scan.JPEG" is a picture, "scan.pdf" is not, and
 * neither is "scan.png?x=1", where something follows the ending.
 */
export const isImage = (path: string): boolean => /\.(jpe?g|png|gif|webp)$/i.test(path);

/**
 * Zoom factors, where 1 is the first size. All three are exact in binary, so eight steps up from 1
 * land on 3 and two steps down on 0.5, where the buttons stop. A step such as 0.1 would gather
 * rounding errors.
 */
const [smallest, largest, step] = [0.5, 3, 0.25];

interface DocumentViewerProps {
  /**
   * Serves as the dialog's heading and as the picture's alternative text.
   */
  title: string;
  /**
   * Used only to tell pictures from other files; nothing is loaded from it.
   */
  path: string;
  /**
   * The source of the picture, or the target of the link.
   */
  address: string;
  /**
   * Has to make the owner stop rendering the viewer, which is open for as long as it is drawn.
   */
  onClose: () => void;
}

/** Shows a picture that can be enlarged and turned. Other files are opened by the browser in a window of their own. */
export function DocumentViewer({ title, path, address, onClose }: DocumentViewerProps) {
  // Becomes a width in cqmin, hundredths of the shorter side of the box around the picture: 1 fits
  // exactly, while 1.25 gives 125cqmin and makes the box scroll.
  const [zoom, setZoom] = useState(1);
  // In degrees. Each press adds a quarter turn, and the remainder brings 270 back to 0.
  const [rotation, setRotation] = useState(0);
  // The path gives only the starting value, so an owner that swaps the file has to mount a new
  // viewer, for instance with a key.
  const [isPicture, setIsPicture] = useState(isImage(path));
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-4xl">
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription className="sr-only">The uploaded file, to be read closely</DialogDescription>
        </DialogHeader>
        {isPicture ? (
          <>
            <div className="flex items-center justify-center gap-1">
              <Button
                variant="outline"
                size="icon"
                aria-label="Zoom out"
                disabled={zoom <= smallest}
                onClick={() => setZoom(zoom - step)}
              >
                <ZoomOut aria-hidden />
              </Button>
              <span role="status" className="figure w-14 text-center text-xs text-foreground">
                {Math.round(zoom * 100)}%
              </span>
              <Button
                variant="outline"
                size="icon"
                aria-label="Zoom in"
                disabled={zoom >= largest}
                onClick={() => setZoom(zoom + step)}
              >
                <ZoomIn aria-hidden />
              </Button>
              <Button
                variant="outline"
                size="icon"
                aria-label="Rotate"
                className="ml-2"
                onClick={() => setRotation((rotation + 90) % 360)}
              >
                <RotateCw aria-hidden />
              </Button>
            </div>
            {/* A square has the same room for a turned picture. At first all of it can be seen. */}
            <div className="h-[65vh] overflow-auto rounded-md border bg-muted [container-type:size]">
              <div className="m-auto flex aspect-square items-center" style={{ width: `${zoom * 100}cqmin` }}>
                <img
                  src={address}
                  alt={title}
                  className="size-full object-contain"
                  style={{ transform: `rotate(${rotation}deg)` }}
                  onError={() => setIsPicture(false)}
                />
              </div>
            </div>
          </>
        ) : (
          <EmptyState
            icon={FileText}
            title="This file opens in a window of its own"
            action={
              <Button asChild variant="outline" size="lg">
                <a href={address} target="_blank" rel="noopener noreferrer">
                  <ExternalLink aria-hidden />
                  Open document
                </a>
              </Button>
            }
          />
        )}
      </DialogContent>
    </Dialog>
  );
}
