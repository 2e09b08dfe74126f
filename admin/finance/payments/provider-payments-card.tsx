/*
 * Lists provider payments page by page and leads staff from a row to its details and on to the
 * decision. Two states drive this, the id of the opened payment and the request for a review. A
 * request can come from the columns or from the details, and both end in the same review
 * component.
 */
import { Bitcoin } from "lucide-react";
import { useState } from "react";
import { QueryTable } from "~/admin/query-table";
import { usePages } from "~/core/query/use-pages";
import { providerColumns } from "./payment-columns";
import type { PaymentReviewRequest } from "./payment-review";
import { PaymentReview } from "./payment-review-dialog";
import { ProviderPaymentDialog } from "./provider-payment-dialog";
import { providerPayments } from "./provider-payments";

/** What people sent for a subscription to a provider. */
export function ProviderPayments() {
  const pages = usePages(providerPayments);
  const [asked, ask] = useState<PaymentReviewRequest>();
  const [openedId, open] = useState<string>();
  // Only the id is kept and the payment is looked up in the current rows, so the details show
  // refreshed data and vanish once the row is no longer among them.
  const opened = pages.query.data?.find(({ id }) => id === openedId);
  return (
    <>
      <QueryTable
        title="Provider Subscription Payments"
        text="Review payment proofs and confirm or reject provider subscriptions. Emails are sent automatically."
        empty={{
          icon: Bitcoin,
          title: "No provider subscription payments found",
          text: "Nobody can subscribe to a provider yet.",
        }}
        query={pages.query}
        pages={pages}
        columns={providerColumns(ask, open)}
      />
      {opened && (
        <ProviderPaymentDialog
          payment={opened}
          onClose={() => open(undefined)}
          onReview={(action) => {
            // Closes the details in the same event that asks for the review, so the two dialogs
            // don't lie on top of each other. `opened` still holds the payment of this render.
            open(undefined);
            ask({ kind: "provider", payment: opened, action });
          }}
        />
      )}
      <PaymentReview request={asked} rows={pages.query.data} onClose={() => ask(undefined)} />
    </>
  );
}
