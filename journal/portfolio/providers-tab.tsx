/*
 * Stacks two views of the same providers: the ranking sorts them by profit, the list below keeps
 * the given order.
 */
import type { FollowedProviderSummary } from "./build-portfolio";
import { ProviderPerformanceCard } from "./provider-performance-card";
import { SubscribedProviders } from "./subscribed-providers";

export const ProvidersTab = ({ providers }: { providers: FollowedProviderSummary[] }) => (
  <div className="flex flex-col gap-3">
    <ProviderPerformanceCard providers={providers} />
    <SubscribedProviders providers={providers} />
  </div>
);
