import { useQuery } from "@tanstack/react-query";
import { HandCoins } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { Badge } from "~/ui/badge";
import { DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import { payoutColumns } from "./payout-columns";
import { PayoutDialog } from "./payout-dialog";
import { type PayoutQuestion, payoutRequests } from "./payout-requests";

const name = "Payout Requests";

export function PayoutRequestsPage() {
  const payouts = useQuery(payoutRequests);
  const [asked, ask] = useState<PayoutQuestion>();
  const columns = payoutColumns(ask);
  const pending = payouts.data?.filter(({ status }) => status === "pending").length ?? 0;
  // A question that a colleague has answered meanwhile is none any more.
  const isOpen = payouts.data?.some(({ id, status }) => id === asked?.payout.id && status === asked.payout.status);
  return (
    <AdminPage
      title={name}
      subtitle="Manage provider withdrawal requests"
      icon={HandCoins}
      actions={pending > 0 && <Badge variant="destructive">{grouped(pending)} pending</Badge>}
    >
      <TableCard title={name} text="Review and process provider withdrawal requests">
        <QueryView
          query={payouts}
          loading={<LoadingTable name={name} columns={columns} />}
          failed={{ className: "m-3 mt-0" }}
        >
          {(rows) => (
            <DataTable
              name={name}
              rows={rows}
              columns={columns}
              empty={<EmptyState icon={HandCoins} title="No payout requests found" className="m-3 mt-0" />}
            />
          )}
        </QueryView>
      </TableCard>
      {asked && isOpen && <PayoutDialog key={asked.payout.id} question={asked} onClose={() => ask(undefined)} />}
    </AdminPage>
  );
}
