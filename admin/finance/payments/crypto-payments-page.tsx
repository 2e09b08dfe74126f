import { useQuery } from "@tanstack/react-query";
import { Bitcoin } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { QueryTable } from "~/admin/query-table";
import { Badge } from "~/ui/badge";
import { grouped } from "~/ui/format/counts";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { type CryptoPayment, cryptoPayments, isTip } from "../crypto-payments";
import { cryptoColumns, providerColumns } from "./payment-columns";
import type { PaymentReviewRequest } from "./payment-review";
import { PaymentReviewDialog } from "./payment-review-dialog";
import { isWaiting } from "./payment-status";
import { ProviderPaymentDialog } from "./provider-payment-dialog";
import { providerPayments } from "./provider-payments";

const cryptoTabs = [
  { tab: "all", title: "All Crypto Payments", holds: () => true },
  { tab: "tips", title: "Tip Payments", holds: isTip },
  { tab: "subscriptions", title: "Platform Subscriptions", holds: (payment: CryptoPayment) => !isTip(payment) },
];

/** Where staff look at what people say they have paid, and turn it into plans, subscriptions and tips. */
export function CryptoPaymentsPage() {
  const ofPlatform = useQuery(cryptoPayments);
  const ofProviders = useQuery(providerPayments);
  const [asked, ask] = useState<PaymentReviewRequest>();
  const [openedId, open] = useState<string>();
  const opened = ofProviders.data?.find(({ id }) => id === openedId);
  // A question that a colleague has answered meanwhile is none any more.
  const inQuestion = [...(ofPlatform.data ?? []), ...(ofProviders.data ?? [])].find(
    ({ id, status }) => id === asked?.id && status === asked.status,
  );
  const tips = { ...ofPlatform, data: ofPlatform.data?.filter(isTip) };
  const plans = { ...ofPlatform, data: ofPlatform.data?.filter((payment) => !isTip(payment)) };
  return (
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
            Tips <Waiting query={tips} />
          </TabsTrigger>
          <TabsTrigger value="subscriptions" className="max-sm:px-2">
            Platform <Waiting query={plans} />
          </TabsTrigger>
          <TabsTrigger value="providers" className="max-sm:px-2">
            Providers <Waiting query={ofProviders} />
          </TabsTrigger>
        </TabsList>
        {cryptoTabs.map(({ tab, title, holds }) => (
          <TabsContent key={tab} value={tab} className="mt-4">
            <QueryTable
              title={title}
              text="Review and confirm cryptocurrency payments"
              empty={{ icon: Bitcoin, title: "No payments found" }}
              query={{ ...ofPlatform, data: ofPlatform.data?.filter(holds) }}
              columns={cryptoColumns(ask)}
            />
          </TabsContent>
        ))}
        <TabsContent value="providers" className="mt-4">
          <QueryTable
            title="Provider Subscription Payments"
            text="Review payment proofs and confirm or reject provider subscriptions. Emails are sent automatically."
            empty={{ icon: Bitcoin, title: "No provider subscription payments found" }}
            query={ofProviders}
            columns={providerColumns(ask, open)}
          />
        </TabsContent>
      </Tabs>
      {opened && (
        <ProviderPaymentDialog
          payment={opened}
          onClose={() => open(undefined)}
          onReview={(action) => {
            open(undefined);
            ask({ kind: "provider", id: opened.id, status: opened.status, action });
          }}
        />
      )}
      {asked && inQuestion && (
        <PaymentReviewDialog key={asked.id} request={asked} payment={inQuestion} onClose={() => ask(undefined)} />
      )}
    </AdminPage>
  );
}

interface WaitingProps {
  query: { data: { status: string }[] | undefined; error: unknown };
}

/** How many payments wait behind a tab. */
function Waiting({ query: { data, error } }: WaitingProps) {
  const count = data?.filter(isWaiting).length;
  if (count === 0 || (count === undefined && !error)) return null;
  return (
    <Badge variant="destructive" className="py-0">
      {count === undefined ? "—" : grouped(count)}
    </Badge>
  );
}
