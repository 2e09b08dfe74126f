import { ArrowLeft } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Button } from "~/ui/button";
import { ErrorPanel, type ErrorPanelProps } from "~/ui/error-panel";

/** Stands for a page whose record couldn't be read: try again, or go back to where it was linked. */
export function FailedPage(panel: Omit<ErrorPanelProps, "className">) {
  const { back } = useLocaleRouter();
  return (
    <div className="flex flex-col items-center gap-3">
      <ErrorPanel {...panel} className="w-full" />
      <Button variant="ghost" size="sm" onClick={back}>
        <ArrowLeft aria-hidden />
        Go back
      </Button>
    </div>
  );
}
