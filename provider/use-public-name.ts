import { useQuery } from "@tanstack/react-query";
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { ownProvider } from "./use-own-provider";

/**
 * The name by which others know the signed-in user. For providers that is the name they trade under. Empty until it is
 * known.
 */
export function usePublicName(otherwise?: string): string {
  const { user } = useAuth();
  const { loading, availableRoles } = useRole();
  const isProvider = availableRoles.includes("provider");
  const { data: provider, isPending } = useQuery({
    ...ownProvider(user?.id ?? ""),
    enabled: Boolean(user) && isProvider,
  });
  return loading || (isProvider && isPending) ? "" : (provider?.name ?? displayName(user, otherwise));
}
