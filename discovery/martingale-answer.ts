import type { ProviderRecord } from "./provider-record";

/** Such strategies win often, until they lose much at once: followers are told which way the provider has answered. */
export const martingaleAnswer = ({ uses_martingale: uses }: Pick<ProviderRecord, "uses_martingale">) =>
  uses === null ? null : uses ? "Yes" : "No";
