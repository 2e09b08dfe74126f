import { decide } from "~/admin/decide";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { fullDay } from "~/ui/format/dates";
import type { ProviderRecord } from "./directory-reads";

interface Change {
  /** The provider as staff saw them. */
  provider: Pick<ProviderRecord, "id" | "early_access_until">;
  value: string | null;
}

/** Sets how long a provider is for Elite members alone, or ends that. */
export const useEarlyAccess = () =>
  useSingleMutation({
    mutationKey: ["early-access"],
    mutationFn: ({ provider: { id, early_access_until }, value }: Change, { client }) =>
      decide("providers", { id, early_access_until }, { early_access_until: value }, client),
    onSuccess: (_, { value }) =>
      say(
        "success",
        value ? `Early access set until ${fullDay(value)}` : "Early access cleared — provider is now public",
      ),
    meta: { changes: ["providers"], failed: "Failed to update early access", reason: "after" },
  });
