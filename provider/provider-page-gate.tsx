import { CircleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { Card } from "~/ui/card";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { ApplicationLink } from "./application-link";

interface ProviderPageGateProps<Provider> {
  /** The read of the user's own `providers` row. */
  query: { data: Provider | null | undefined; error: unknown; refetch: () => unknown };
  /** What screen readers say while the page loads. */
  waiting: string;
  /** Explains why the page needs a provider account. */
  reason: string;
  children: (provider: Provider) => ReactNode;
}

/** Shows a page only to users who work as a provider, and hands it their provider row. */
export function ProviderPageGate<Provider>({ query, waiting, reason, children }: ProviderPageGateProps<Provider>) {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  useRedirect(!loading && !isProvider && "/dashboard");

  if (!user) return null;
  const spinner = <PageSpinner label={waiting} />;
  return (
    <QueryView
      query={query}
      loading={spinner}
      empty={
        // Users who don't work as a provider are just being led to the dashboard, and needn't read what they lack.
        isProvider ? (
          <Card className="m-4 flex flex-col items-center gap-2 px-6 py-16 text-center">
            <CircleAlert className="size-8 text-primary" aria-hidden />
            <h1 className="text-lg font-semibold">Provider Account Required</h1>
            <p className="max-w-sm text-sm text-balance text-muted-foreground">{reason}</p>
            <ApplicationLink userId={user.id} />
          </Card>
        ) : (
          spinner
        )
      }
      failed={{ title: "Couldn't load your provider account", className: "m-3 sm:m-4 lg:m-6" }}
    >
      {(provider) => children(provider)}
    </QueryView>
  );
}
