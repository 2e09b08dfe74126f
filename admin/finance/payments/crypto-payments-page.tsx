/*
 * Sorts the payments that people report into four tabs: all crypto payments, tips, platform plans
 * and payments to providers. Each of the last three carries a badge with the number still waiting,
 * worked out from the shared sums and not from the rows of the list behind it. A small function
 * per tab picks the sums that belong to it, and `Waiting` then filters and adds them up.
 */
import { useQuery } from "@tanstack/react-query";
import { Bitcoin } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { Badge } from "~/ui/badge";
import { grouped } from "~/ui/format/counts";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { paymentSums } from "../crypto-payments";
import { entriesOf, type MoneySum, ofTable } from "../sum-money";
import { isWaiting } from "./payment-status";
import { PlatformPayments } from "./platform-payments";
import { ProviderPayments } from "./provider-payments-card";

/**
 * Tips and plans are stored in the same table and told apart by `part` alone.
 */
const tips = (sums: MoneySum[]) => ofTable(sums, "crypto_payments").filter(({ part }) => part === "tip");
/**
 * The exact opposite of the filter for tips, so each crypto sum counts behind one of the two tabs
 * and none behind both. A sum with any other `part`, even a new one, lands here.
 */
const plans = (sums: MoneySum[]) => ofTable(sums, "crypto_payments").filter(({ part }) => part !== "tip");
const toProviders = (sums: MoneySum[]) => ofTable(sums, "provider_subscription_payments");

/** Where staff look at what people say they have paid, and turn it into plans, subscriptions and tips. */
export const CryptoPaymentsPage = () => (
  <AdminPage
    title="Crypto Payments"
    subtitle="Manage cryptocurrency payments and subscription approvals"
    icon={Bitcoin}
  >
    <Tabs defaultValue="all">
      <TabsList>
        <TabsTrigger value="all" className="max-sm:px-2">
          All Payments
        </TabsTrigger>
        <TabsTrigger value="tips" className="max-sm:px-2">
          Tips <Waiting among={tips} />
        </TabsTrigger>
        <TabsTrigger value="subscriptions" className="max-sm:px-2">
          Platform <Waiting among={plans} />
        </TabsTrigger>
        <TabsTrigger value="providers" className="max-sm:px-2">
          Providers <Waiting among={toProviders} />
        </TabsTrigger>
      </TabsList>
      <TabsContent value="all" className="mt-4">
        <PlatformPayments kind="all" title="All Crypto Payments" />
      </TabsContent>
      <TabsContent value="tips" className="mt-4">
        <PlatformPayments kind="tips" title="Tip Payments" />
      </TabsContent>
      <TabsContent value="subscriptions" className="mt-4">
        <PlatformPayments kind="subscriptions" title="Platform Subscriptions" />
      </TabsContent>
      <TabsContent value="providers" className="mt-4">
        <ProviderPayments />
      </TabsContent>
    </Tabs>
  </AdminPage>
);

/** How many payments wait behind a tab. */
function Waiting({ among }: { among: (sums: MoneySum[]) => MoneySum[] }) {
  // Three badges ask for this, but they share one query key and therefore one cached result.
  const { data, error } = useQuery(paymentSums);
  // Stays undefined until sums have arrived, which keeps "not known" apart from a count of 0.
  const count = data && entriesOf(among(data).filter(isWaiting));
  // A count of 0 shows no badge, and neither does a read that is still running. A read that failed
  // with nothing to show gives a dash, so that it isn't taken for "none waiting". If sums were
  // read before and a later read fails, the old count stays.
  if (count === 0 || (count === undefined && !error)) return null;
  return (
    <Badge variant="destructive" className="py-0">
      {count === undefined ? "—" : grouped(count)}
    </Badge>
  );
}
