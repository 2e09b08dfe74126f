/*
 * Lists the payout requests, counts the pending ones in a badge and opens the dialog for a
 * decision. The columns put a question into state, which holds the payout as it was when clicked.
 * The dialog works from that copy, but is rendered only while the loaded list has the same payout
 * with the same status.
 */
import { useQuery } from "@tanstack/react-query";
import { HandCoins } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { QueryTable } from "~/admin/query-table";
import { withStatus } from "~/admin/with-status";
import { Badge } from "~/ui/badge";
import { grouped } from "~/ui/format/counts";
import { payoutColumns } from "./payout-columns";
import { PayoutDialog } from "./payout-dialog";
import { type PayoutQuestion, payoutRequests } from "./payout-requests";

const name = "Payout Requests";

export function PayoutRequestsPage() {
  const payouts = useQuery(payoutRequests);
  const [asked, ask] = useState<PayoutQuestion>();
  // Until the list is loaded this is 0, which hides the badge.
  const pending = withStatus(payouts.data ?? [], "pending").length;
  // The question closes once a colleague has decided about its payout.
  const isOpen = payouts.data?.some(({ id, status }) => id === asked?.payout.id && status === asked.payout.status);
  // The dialog's key is the payout's id, so each payout gets a dialog of its own and a running or
  // failed update doesn't carry over to the next one.
  return (
    <AdminPage
      title={name}
      subtitle="Manage provider withdrawal requests"
      icon={HandCoins}
      actions={pending > 0 && <Badge variant="destructive">{grouped(pending)} pending</Badge>}
    >
      <QueryTable
        title={name}
        text="Review and process provider withdrawal requests"
        query={payouts}
        columns={payoutColumns(ask)}
        empty={{ icon: HandCoins, title: "No payout requests found" }}
      />
      {asked && isOpen && <PayoutDialog key={asked.payout.id} question={asked} onClose={() => ask(undefined)} />}
    </AdminPage>
  );
}
