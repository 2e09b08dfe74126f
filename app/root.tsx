import { useState } from "react";
import { useNavigation, useOutlet } from "react-router";
import { ErrorPanel } from "~/ui/error-panel";

export { RootLayout as Layout } from "~/core/frames/root-layout";

/**
 * The router tells of each visit twice, when it sets out and when it is there. In between the page stays as it is:
 * drawing it once more would take as long as drawing the next one.
 */
export default function Site() {
  const current = useOutlet();
  const isThere = useNavigation().state === "idle";
  const [last, setLast] = useState(current);
  if (isThere && last !== current) setLast(current);
  return isThere ? current : last;
}

/** Stands in for a page that failed, mostly for want of a script that never arrived: only a fresh page fetches it again. */
export function ErrorBoundary() {
  return (
    <main className="mx-auto flex min-h-[60vh] max-w-lg flex-col justify-center p-4">
      <ErrorPanel
        description="This page couldn't be shown. Check your connection and try again."
        onRetry={() => window.location.reload()}
      />
    </main>
  );
}
