import { Info } from "lucide-react";
import { useState } from "react";
import { Tooltip, TooltipContent, TooltipProvider, TooltipTrigger } from "~/ui/tooltip";

interface InfoHintProps {
  /** What the text is about, for whoever can't see where the icon stands. */
  about: string;
  text: string;
}

/** An explanation that opens by pointer, focus or touch. */
export function InfoHint({ about, text }: InfoHintProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <TooltipProvider delayDuration={300}>
      <Tooltip open={isOpen} onOpenChange={setOpen}>
        <TooltipTrigger
          type="button"
          aria-label={`About: ${about}`}
          className="-m-2 rounded-full p-2 text-muted-foreground hover:text-foreground"
          onClick={(event) => {
            // A press would close the tooltip by default. It has to open it, since fingers have no other way.
            event.preventDefault();
            setOpen(true);
          }}
        >
          <Info aria-hidden className="size-3.5" />
        </TooltipTrigger>
        <TooltipContent collisionPadding={16} className="text-xs leading-relaxed">
          {text}
        </TooltipContent>
      </Tooltip>
    </TooltipProvider>
  );
}
