import { queryOptions, useQuery } from "@tanstack/react-query";
import { QueryView } from "~/ui/query-view";
import { providerKeys } from "../keys";
import { useOwnProvider } from "../use-own-provider";
import { HomeOutline } from "./home-outline";

/** Its script is fetched like a row: the page is shown once it is there. */
const providerDashboard = queryOptions({
  queryKey: providerKeys.dashboard,
  meta: { shows: [] },
  queryFn: async () => (await import("./provider-dashboard")).ProviderDashboard,
  staleTime: Number.POSITIVE_INFINITY,
});

/** The dashboard of those who work as a provider. Whose it is, is asked while its script is on the way. */
export function ProviderHome() {
  const own = useOwnProvider();
  return (
    <div className="mx-auto flex w-full max-w-7xl flex-col gap-4 p-3 sm:p-4 lg:gap-6 lg:p-6">
      <QueryView query={useQuery(providerDashboard)} loading={<HomeOutline />}>
        {(ProviderDashboard) => <ProviderDashboard own={own} />}
      </QueryView>
    </div>
  );
}
