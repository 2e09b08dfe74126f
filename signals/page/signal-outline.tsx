import { Skeleton } from "~/ui/skeleton";

/** A signal's page while the signal is on its way. */
export const SignalOutline = () => (
  <div className="mx-auto flex w-full max-w-5xl flex-col gap-3">
    <SignalShape />
  </div>
);

export const SignalShape = () => (
  <>
    <Skeleton className="h-8 w-56" />
    <Skeleton className="h-72 rounded-lg" />
    <Skeleton className="h-48 rounded-lg" />
  </>
);
