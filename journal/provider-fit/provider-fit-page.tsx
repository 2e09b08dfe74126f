/*
 * Renders the page that ranks signal providers by how the user's trades with them went. The
 * analysed trades give the provider ids, the ids fetch the names, and trades and names together
 * become the ranked rows. The chosen ids are held here, so that a click in the ranking decides
 * what the comparison shows.
 */
import { useQuery } from "@tanstack/react-query";
import { Target } from "lucide-react";
import { useMemo, useState } from "react";
import { AnalyticsPage, useAnalysedTrades } from "../analytics-page";
import { followedProvider } from "../trade-journal";
import { AssetBreakdown } from "./asset-breakdown";
import { ProviderComparison } from "./provider-comparison";
import { providerDetails } from "./provider-details";
import { computeProviderFit, withChoice } from "./provider-fit";
import { ProviderRanking } from "./provider-ranking";

/** Whose signals have worked for the user. */
export function ProviderFitPage() {
  const read = useAnalysedTrades(followedProvider);
  const { trades } = read;
  const ids = useMemo(() => [...new Set(trades.flatMap(({ provider_id }) => provider_id ?? []))], [trades]);
  // Without ids the query is skipped and stays pending. `isLoading` is false then, so the page
  // doesn't wait for names that are never asked for.
  const { data: providers, isLoading } = useQuery(providerDetails(ids));
  const rows = useMemo(() => computeProviderFit(trades, providers ?? []), [trades, providers]);
  const [chosen, setChosen] = useState<string[]>([]);
  // Looked up anew from the ids, so the comparison follows recomputed rows; an id without a row
  // hides it.
  const [one, other] = chosen.map((id) => rows.find(({ providerId }) => providerId === id));
  return (
    <AnalyticsPage
      title="Provider & Signal Fit"
      icon={Target}
      subject="provider and signal fit analysis"
      read={{ ...read, isPending: read.isPending || isLoading }}
      links={[
        ["/journal/analytics/performance", "Performance", "R-multiples & sessions"],
        ["/journal/analytics/execution", "Execution", "Trading discipline"],
      ]}
    >
      <ProviderRanking rows={rows} chosen={chosen} onChoose={(id) => setChosen(withChoice(chosen, id))} />
      {one && other && <ProviderComparison one={one} other={other} />}
      <AssetBreakdown trades={trades} />
    </AnalyticsPage>
  );
}
