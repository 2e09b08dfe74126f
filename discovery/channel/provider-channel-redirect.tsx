import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { useSearchParams } from "react-router";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { PageSpinner } from "~/ui/page-spinner";

const ownProviderId = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["my-provider-id", userId],
    meta: { shows: ["providers"] },
    queryFn: userId
      ? () => oneOrNone(getBackendClient().from("providers").select("id").eq("user_id", userId).maybeSingle())
      : skipToken,
    // Read anew at each visit, since an application may have been approved in the meantime.
    gcTime: 0,
  });

/** Sends a provider to the signals of their own profile, and everybody else to the dashboard. */
export function ProviderChannelRedirect() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const signal = useSearchParams()[0].get("signal");
  const { data: provider, isError } = useQuery(ownProviderId(isProvider ? user?.id : undefined));

  const query = new URLSearchParams({ tab: "channel", ...(signal !== null && { signal }) });
  const isElsewhere = (!loading && !isProvider) || provider === null || isError;
  useRedirect(provider ? `/provider/${provider.id}?${query}` : isElsewhere && "/dashboard");

  return user && <PageSpinner label="Redirecting to your channel" />;
}
