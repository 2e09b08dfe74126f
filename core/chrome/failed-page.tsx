import { ArrowLeft } from "lucide-react";
import { useWayBack } from "~/core/locale/use-way-back";
import { Button } from "~/ui/button";
import { ErrorPanel, type ErrorPanelProps } from "~/ui/error-panel";

interface FailedPageProps extends Omit<ErrorPanelProps, "className"> {
  /** The page that lists such records. */
  listedAt: string;
}

/** Stands for a page whose record couldn't be read: try again, or go back to where it was linked. */
export function FailedPage({ listedAt, ...panel }: FailedPageProps) {
  const goBack = useWayBack(listedAt);
  return (
    <div className="flex flex-col items-center gap-3">
      <ErrorPanel {...panel} className="w-full" />
      <Button variant="ghost" size="sm" onClick={goBack}>
        <ArrowLeft aria-hidden />
        Go back
      </Button>
    </div>
  );
}
