import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { countOf, countOnly, oneOrNone, rowsOf } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";

/** The chat group in which a provider speaks to all followers. */
export interface ProviderChannelInfo {
  channelId: string;
  name: string;
  type: "broadcast";
  /** Null when the number can't be read. */
  memberCount: number | null;
}

async function readChannel(providerId: string): Promise<ProviderChannelInfo | null> {
  const client = getBackendClient();
  const groups = client.from("chat_groups").select("id, name, type").eq("provider_id", providerId);
  const group = await oneOrNone(groups.eq("type", "broadcast").maybeSingle());
  if (!group) return null;
  // Counts followers only; the provider has another role in the channel.
  const members = client
    .from("chat_group_members")
    .select("*", countOnly)
    .eq("group_id", group.id)
    .eq("role", "member");
  return {
    channelId: group.id,
    name: group.name,
    type: "broadcast",
    memberCount: await countOf(members).catch(() => null),
  };
}

const providerChannel = (providerId: string | undefined, isSignedIn: boolean) =>
  queryOptions({
    queryKey: ["provider-channel", providerId],
    meta: { shows: ["chat_groups", "chat_group_members"] },
    queryFn: providerId && isSignedIn ? () => readChannel(providerId) : skipToken,
    staleTime: 30_000,
  });

/** A provider's channel. `data` is null if there is none, or if the user may not read it. */
export const useProviderChannel = (providerId: string | undefined) =>
  useQuery(providerChannel(providerId, Boolean(useAuth().user)));

async function ensureChannel(providerId: string | undefined): Promise<string> {
  if (!providerId) throw new Error("providerId required");
  return rowsOf(getBackendClient().rpc("ensure_provider_channel", { _provider_id: providerId }));
}

/** Creates the provider's own channel unless it exists, and gives its id. */
export const useEnsureProviderChannel = (providerId: string | undefined) =>
  useSingleMutation<void, string>({
    mutationKey: ["ensure-provider-channel", providerId],
    mutationFn: () => ensureChannel(providerId),
    meta: {
      changes: ["chat_groups", "chat_group_members"],
      failed: "Failed to create channel",
    },
  });
