import { Outlet } from "react-router";
import { ErrorPanel } from "~/ui/error-panel";

export { RootLayout as Layout } from "~/core/frames/root-layout";

export default function Site() {
  return <Outlet />;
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
