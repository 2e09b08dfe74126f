/*
 * Shows one kind of crypto payments as a paged table and lets staff decide about them. The columns
 * put a request into state, and the review component receives it together with the rows loaded so
 * far. Closing the review clears the state again.
 */
import { Bitcoin } from "lucide-react";
import { type ComponentProps, useState } from "react";
import { QueryTable } from "~/admin/query-table";
import { usePages } from "~/core/query/use-pages";
import { cryptoPayments } from "../crypto-payments";
import { cryptoColumns } from "./payment-columns";
import type { PaymentReviewRequest } from "./payment-review";
import { PaymentReview } from "./payment-review-dialog";

/**
 * Both types are derived, the title from the table and the kind from the list's factory, so they
 * follow changes made there.
 */
interface PlatformPaymentsProps extends Pick<ComponentProps<typeof QueryTable>, "title"> {
  kind: Parameters<typeof cryptoPayments>[0];
}

/** What people sent for plans and as tips. */
export function PlatformPayments({ kind, title }: PlatformPaymentsProps) {
  const pages = usePages(cryptoPayments(kind));
  const [asked, ask] = useState<PaymentReviewRequest>();
  return (
    <>
      <QueryTable
        title={title}
        text="Review and confirm cryptocurrency payments"
        empty={{ icon: Bitcoin, title: "No payments found" }}
        query={pages.query}
        pages={pages}
        columns={cryptoColumns(ask)}
      />
      <PaymentReview request={asked} rows={pages.query.data} onClose={() => ask(undefined)} />
    </>
  );
}
