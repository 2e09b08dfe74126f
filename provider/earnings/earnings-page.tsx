/*
 * Joins the earnings reads to the page. One query result feeds both the overview and the payout
 * request, so the two work from the same rows. The period is state of this page and is applied to
 * tips that are already loaded, so choosing another one fetches nothing.
 */
import { DollarSign } from "lucide-react";
import { useState } from "react";
import { FilterSelect } from "~/core/filter-select";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { type Period, periods } from "./earnings";
import { EarningsOverview, LoadingEarnings } from "./earnings-overview";
import { useEarnings } from "./earnings-reads";
import { RequestPayout } from "./request-payout";

/** What a provider's live streams have brought in, and the way to have it paid out. */
export function EarningsPage({ userId, providerId }: { userId: string; providerId: string }) {
  // Both ids are strings, so the compiler won't notice a swap: payouts are read by user, streams
  // and tips by provider.
  const earnings = useEarnings(userId, providerId);
  const [period, setPeriod] = useState<Period>("30d");
  return (
    <Page
      title="Earnings"
      description="Track your revenue, payouts, and subscriber income"
      icon={DollarSign}
      actions={
        <>
          <FilterSelect
            name="Time period"
            value={period}
            options={Object.entries(periods) as [Period, string][]}
            onChange={setPeriod}
          />
          <RequestPayout userId={userId} earnings={earnings} />
        </>
      }
    >
      <QueryView query={earnings} loading={<LoadingEarnings />} failed={{ title: "Couldn't load your earnings" }}>
        {(rows) => <EarningsOverview {...rows} period={period} />}
      </QueryView>
    </Page>
  );
}
