import { LoaderCircle } from "lucide-react";

/** Holds a page's place until it is known what to show. */
export function PageSpinner({ label = "Loading" }: { label?: string }) {
  return (
    <div role="status" aria-label={label} className="flex flex-1 items-center justify-center py-24">
      <LoaderCircle aria-hidden className="size-6 animate-spin text-primary" />
    </div>
  );
}
