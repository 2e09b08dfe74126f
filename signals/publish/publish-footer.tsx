import { LoaderCircle, TrendingDown, TrendingUp } from "lucide-react";
import { useWatch } from "react-hook-form";
import { Button } from "~/ui/button";
import type { SignalFormInput } from "./signal-form-schema";

export function PublishFooter({ isPublishing }: { isPublishing: boolean }) {
  const direction = useWatch<SignalFormInput, "direction">({ name: "direction" });
  const Trend = direction === "buy" ? TrendingUp : TrendingDown;
  return (
    <div className="flex items-center justify-between gap-3 border-t bg-card px-4 py-3 sm:px-5">
      <p className="text-11 text-balance text-muted-foreground">
        Published signals notify all your followers instantly
      </p>
      <Button type="submit" variant={direction} size="xl" disabled={isPublishing} className="min-w-35 shrink-0">
        {isPublishing ? (
          <>
            <LoaderCircle className="animate-spin" aria-hidden />
            Publishing...
          </>
        ) : (
          <>
            <Trend aria-hidden />
            Publish {direction.toUpperCase()} Signal
          </>
        )}
      </Button>
    </div>
  );
}
