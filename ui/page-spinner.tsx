import { Spinner } from "./spinner";

/** Holds a page's place until it is known what to show. */
export const PageSpinner = ({ label = "Loading" }: { label?: string }) => (
  <div role="status" aria-label={label} className="flex min-h-[60vh] flex-1 items-center justify-center">
    <Spinner />
  </div>
);
