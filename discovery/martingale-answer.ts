import type { ProviderRecord } from "./provider-record";

/**
 * Whether the provider says that they use a martingale strategy; null without an answer. Followers should know, since
 * such strategies win often until they lose much at once.
 */
export const martingaleAnswer = ({ uses_martingale: uses }: Pick<ProviderRecord, "uses_martingale">) =>
  uses === null ? null : uses ? "Yes" : "No";
