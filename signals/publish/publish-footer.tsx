/*
 * Renders the bar at the foot of the publish form, with a submit button whose icon, variant and
 * caption follow the chosen direction. The direction is read from the form around it, so the bar
 * has to be rendered inside Form, as PublishForm does.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { SubmitButton, useValue } from "./signal-form";

export function PublishFooter() {
  const direction = useValue("direction");
  return (
    <div className="flex items-center justify-between gap-3 border-t bg-card px-4 py-3 max-[22rem]:flex-col max-[22rem]:items-stretch max-[22rem]:gap-2 sm:px-5">
      <p className="text-xs text-balance text-muted-foreground">
        Published signals notify all your followers instantly
      </p>
      <SubmitButton
        icon={direction === "buy" ? TrendingUp : TrendingDown}
        busyLabel="Publishing..."
        variant={direction}
        size="xl"
        className="min-w-35 shrink-0"
      >
        Publish {direction.toUpperCase()} Signal
      </SubmitButton>
    </div>
  );
}
