import { useState } from "react";
import { useNavigation, useOutlet } from "react-router";
import { ErrorPanel } from "~/ui/error-panel";

export { RootLayout as Layout } from "~/core/frames/root-layout";

/**
 * The router has this drawn twice for each visit, when it begins and when the page is there. In between it returns the
 * same elements as before, so that React doesn't draw the old page once more, which would take as long as drawing the
 * next one.
 */
export default function Site() {
  const current = useOutlet();
  const isThere = useNavigation().state === "idle";
  const [last, setLast] = useState(current);
  if (isThere && last !== current) setLast(current);
  return isThere ? current : last;
}

/**
 * Shown in the place of a page that failed. Mostly one of its scripts never arrived, and only loading the page anew
 * fetches it again.
 */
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
