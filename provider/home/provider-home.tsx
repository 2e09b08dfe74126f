import { useQuery } from "@tanstack/react-query";
import { pagePart } from "~/core/query/page-part";
import { QueryView } from "~/ui/query-view";
import { useOwnProvider } from "../use-own-provider";
import { HomeOutline } from "./home-outline";

const providerDashboard = pagePart("provider-dashboard", () =>
  import("./provider-dashboard").then((file) => file.ProviderDashboard),
);

/**
 * The dashboard for users who work as a provider. Their provider row is read while the dashboard's script is fetched.
 */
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
