/*
 * Takes the provider's id from the address, reads the provider and chooses between loading, not
 * found, failed and the profile itself. It also starts the read of the closed signals, whose
 * result it ignores: `ProfileOverview` later asks for the same query key and finds it in the
 * cache.
 */
import { useQuery } from "@tanstack/react-query";
import { UserX } from "lucide-react";
import { Link } from "react-router";
import { FailedPage } from "~/core/chrome/failed-page";
import { useRealParam } from "~/core/locale/use-real-param";
import { useHydrated } from "~/core/use-hydrated";
import { BrandLoader } from "~/ui/brand-loader";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { closedSignals } from "./closed-signals";
import { ProviderProfile } from "./provider-profile";
import { providerProfile } from "./provider-reads";

/** One provider with a record that can be checked. */
export function ProviderProfilePage() {
  const id = useRealParam("id");
  // Until hydration, a missing id isn't taken as final and shows the loader. After it, a missing
  // id means not found; the query is skipped then and would stay pending for good.
  const isHydrated = useHydrated();
  const provider = useQuery(providerProfile(id));
  // Read at the same time as the provider, so that the record comes sooner.
  useQuery(closedSignals(id));
  // The hidden heading stands in until the provider is there, because `ProfileIdentity` then
  // brings the `h1` with the name.
  return (
    <>
      {!provider.data && <h1 className="sr-only">Provider Profile</h1>}
      <QueryView
        query={provider}
        loading={id || !isHydrated ? <Loading /> : <NotFound />}
        empty={<NotFound />}
        failed={
          <div className="p-3 sm:p-4 lg:p-6">
            <FailedPage
              title="Failed to load provider"
              description="We couldn't fetch this provider's profile. Retry, or go back to the marketplace."
              onRetry={provider.refetch}
              listedAt="/marketplace"
            />
          </div>
        }
      >
        {/* The key makes the next provider start at the first tab. */}
        {(provider) => <ProviderProfile key={provider.id} provider={provider} />}
      </QueryView>
    </>
  );
}

const Loading = () => <BrandLoader text="Loading provider..." className="min-h-[60vh]" />;

const NotFound = () => (
  <EmptyState
    icon={UserX}
    title="Provider not found"
    text="This provider may have been removed."
    action={
      <Button asChild variant="outline">
        <Link to="/marketplace">Browse Providers</Link>
      </Button>
    }
    className="m-3 py-16 sm:m-4 lg:m-6"
  />
);
