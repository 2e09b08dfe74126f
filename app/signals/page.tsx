import { useEffect } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { pageMeta } from "~/core/page-meta";
import { useRole } from "~/core/session/use-role";
import { PageSpinner } from "~/ui/page-spinner";

export const meta = () => pageMeta({ title: "Signals", robots: "noindex" });

/**
 * Notices and first steps lead here when they ask somebody to publish a signal. Providers go on to their signals, and
 * others to the way to become one.
 */
function SignalsPage() {
  const { loading, isProvider } = useRole();
  const { replace } = useLocaleRouter();
  useEffect(() => {
    if (!loading) replace(isProvider ? "/provider/signals" : "/become-a-provider");
  }, [loading, isProvider, replace]);
  return <PageSpinner />;
}

export { SignalsPage as default };
