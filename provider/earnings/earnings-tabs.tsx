/*
 * Spreads the earnings over three tabs and opens on the one by stream. Tips arrive already cut to
 * the period, whereas the payout history covers all time.
 */
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { PayoutRequest, ProviderStream, Tip } from "./earnings";
import { EarningsByStream, PayoutHistory, RecentTips } from "./earnings-tables";

interface EarningsTabsProps {
  streams: ProviderStream[];
  /** Those of the chosen period. */
  tips: Tip[];
  payouts: PayoutRequest[];
}

/**
 * The keys must match the `value` of the panels below, or a tab would open nothing. Their order is
 * that of the buttons.
 */
const tabs = { streams: "By Stream", tips: "Recent Tips", payouts: "Payout History" };

/**
 * The tips tab shows the first 20, which are the latest because tips come newest first. The stream
 * tab gets all of them, so its totals stay whole.
 */
export const EarningsTabs = ({ streams, tips, payouts }: EarningsTabsProps) => (
  <Tabs defaultValue="streams">
    <TabsList aria-label="Earnings">
      {Object.entries(tabs).map(([value, label]) => (
        <TabsTrigger key={value} value={value} className="sm:px-4">
          {label}
        </TabsTrigger>
      ))}
    </TabsList>
    <TabsContent value="streams">
      <EarningsByStream streams={streams} tips={tips} />
    </TabsContent>
    <TabsContent value="tips">
      <RecentTips tips={tips.slice(0, 20)} />
    </TabsContent>
    <TabsContent value="payouts">
      <PayoutHistory payouts={payouts} />
    </TabsContent>
  </Tabs>
);
