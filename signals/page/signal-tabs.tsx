/*
 * Lays out the body of a signal's page as three tabs: the signal with its analysis, the provider's
 * figures, and other signals of that provider. The signal comes in as a prop, and only the related
 * signals are queried here. A signal without a provider still gets all three tabs, but with less
 * in them.
 */
import { useQuery } from "@tanstack/react-query";
import { ProviderSummaryCard } from "~/provider/provider-summary-card";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { AnalysisCard } from "./analysis-card";
import { ProviderPerformance } from "./provider-performance";
import { relatedSignals } from "./related-signals";
import { NoRelatedSignals, RelatedSignalsList } from "./related-signals-list";
import type { SignalDetails } from "./signal-details";
import { SignalSummaryCard } from "./signal-summary-card";

export function SignalTabs({ signal }: { signal: SignalDetails }) {
  // Can be missing, so each use below is guarded. The history tab then shows its empty notice even
  // in the place of the loading skeleton, since there is no provider whose signals could arrive.
  const provider = signal.providers;
  // Read before the tab is opened, so that it opens at once.
  const related = useQuery(relatedSignals(provider?.id, signal.id));
  // One element for two places: beside the summary in the first tab, and below the performance in
  // the second. React mounts each place separately, so they share no state.
  const summary = provider && <ProviderSummaryCard provider={provider} profile={`/provider/${provider.id}`} />;
  return (
    <Tabs defaultValue="overview">
      <TabsList>
        <TabsTrigger value="overview">Overview</TabsTrigger>
        <TabsTrigger value="provider">Provider Stats</TabsTrigger>
        <TabsTrigger value="related">Trade History</TabsTrigger>
      </TabsList>
      <TabsContent value="overview" className="grid grid-cols-1 items-start gap-3 lg:grid-cols-[minmax(0,1fr)_20rem]">
        <div className="space-y-3">
          {signal.analysis && <AnalysisCard analysis={signal.analysis} />}
          <SignalSummaryCard signal={signal} />
        </div>
        {summary && <div className="lg:sticky lg:top-16">{summary}</div>}
      </TabsContent>
      <TabsContent value="provider" className="space-y-3">
        {provider && <ProviderPerformance provider={provider} />}
        {summary}
      </TabsContent>
      <TabsContent value="related">
        <QueryView
          query={related}
          loading={provider ? <Skeleton className="h-52 rounded-lg" /> : <NoRelatedSignals />}
          empty={<NoRelatedSignals />}
          failed={<NoRelatedSignals />}
        >
          {(signals) => <RelatedSignalsList signals={signals} provider={provider?.name} />}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}
