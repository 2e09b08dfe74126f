/*
 * Lists the registered gateways in one table for fiat and one for crypto, with a button in the
 * page's header to add another. Both tables are cut from a single query and share the same
 * columns. The last column lets staff switch a gateway on or off through a mutation that reports
 * payment_gateways as changed, the same table the query says it shows.
 */
import { useQuery } from "@tanstack/react-query";
import { Bitcoin, CreditCard, Star } from "lucide-react";
import { decide } from "~/admin/decide";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge } from "~/ui/badge";
import { type Column, DataTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { fullDay } from "~/ui/format/dates";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { SubmitButton } from "~/ui/submit-button";
import { TableCard } from "~/ui/table-card";
import { PaymentsSubNav } from "../payments-sub-nav";
import { AddGateway } from "./add-gateway";
import { type PaymentGateway, paymentGateways } from "./gateways";

/**
 * The type has to equal the stored gateway_type, as the rows are picked by it. A further type
 * needs its own entry here to be listed.
 */
const panels = [
  { type: "fiat", title: "Fiat Gateways", icon: CreditCard },
  { type: "crypto", title: "Crypto Gateways", icon: Bitcoin },
];

/** A register for staff: nothing here reaches a payment processor. */
export function PaymentGatewaysPage() {
  return (
    <PaymentsSubNav
      title="Payment Gateways"
      description="Manage payment processor integrations"
      note="Gateways are only kept here so far: nobody pays through them yet."
      active="gateways"
      actions={<AddGateway />}
    >
      <QueryView query={useQuery(paymentGateways)} loading={<PageSpinner />}>
        {(gateways) => (
          <>
            {panels.map(({ type, title, icon: Icon }) => {
              // The count in the card's corner and the table both come from these rows. With no
              // rows the card stays and says that none are configured; the larger empty state
              // below appears when the whole register is empty.
              const rows = gateways.filter((gateway) => gateway.gateway_type === type);
              return (
                <TableCard
                  key={type}
                  title={title}
                  icon={Icon}
                  actions={<Badge variant="outline">{rows.length}</Badge>}
                >
                  <DataTable
                    name={title}
                    rows={rows}
                    columns={columns}
                    empty={
                      <p className="px-3 pb-4 text-xs text-muted-foreground">No {title.toLowerCase()} configured</p>
                    }
                  />
                </TableCard>
              );
            })}
            {gateways.length === 0 && (
              <EmptyState
                icon={CreditCard}
                title="No Gateways Configured"
                text="Add your first payment gateway to start processing payments."
              />
            )}
          </>
        )}
      </QueryView>
    </PaymentsSubNav>
  );
}

/**
 * Keyed by the stored status, with the label and the colour to show for it.
 */
const looks: StatusLooks = {
  active: ["Active", "success"],
  inactive: ["Inactive", "warning"],
  pending: ["Pending", "forex"],
};

const columns: Column<PaymentGateway>[] = [
  { head: "Name", cell: ({ name }) => <span className="font-medium text-foreground">{name}</span> },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} /> },
  {
    head: "Default",
    // A gateway that isn't the default gets an empty cell, since React draws nothing for false or
    // null.
    cell: ({ is_default }) =>
      is_default && (
        <Badge variant="warning">
          <Star aria-hidden className="size-3" />
          Default
        </Badge>
      ),
  },
  { head: "API Key", cell: ({ api_key_hint }) => <span className="font-mono">{api_key_hint || "--"}</span> },
  { head: "Created", cell: ({ created_at }) => <span className="whitespace-nowrap">{fullDay(created_at)}</span> },
  { head: "Actions", isEnd: true, cell: (gateway) => <Switcher gateway={gateway} /> },
];

/**
 * A component of its own because it calls a hook, which gives each row its own mutation and busy
 * state.
 */
function Switcher({ gateway: { id, name, status } }: { gateway: PaymentGateway }) {
  // Any other status, such as pending, counts as not active, so its button offers to activate.
  const isActive = status === "active";
  const toggle = useSingleMutation({
    mutationKey: ["payment_gateways", id],
    // Passes on the status this row was drawn with, next to the id, and then the opposite one as
    // the new value.
    mutationFn: (_, { client }) =>
      decide("payment_gateways", { id, status }, { status: isActive ? "inactive" : "active" }, client),
    meta: { changes: ["payment_gateways"], done: "Gateway status updated", failed: "Failed to update gateway" },
  });
  // The name is added to this word in the button's accessible label, so that the buttons of
  // different rows can be told apart.
  const action = isActive ? "Deactivate" : "Activate";
  return (
    <SubmitButton
      type="button"
      variant="outline"
      size="sm"
      aria-label={`${action} ${name}`}
      isBusy={toggle.isPending}
      onClick={() => toggle.mutate()}
    >
      {action}
    </SubmitButton>
  );
}
