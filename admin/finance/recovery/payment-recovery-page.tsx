/*
 * Shows failed payments as a few figures and a table that can be filtered by status and searched.
 * The status is part of the query, so another choice reads another list, while the search text
 * only narrows the rows already loaded. The tiles work on all loaded rows; the table and the
 * number in its title follow the search.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, DollarSign, Percent, TriangleAlert } from "lucide-react";
import { useState } from "react";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { RefreshButton } from "~/admin/refresh-button";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import { FilterSelect } from "~/core/filter-select";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { SearchField } from "~/ui/search-field";
import { PaymentsSubNav } from "../payments-sub-nav";
import { type PaymentRecoveryItem, recoveryQueue, searchItems } from "./payment-recovery";
import { recoveryColumns } from "./recovery-columns";

/**
 * Used for both the count and the rate, so that the two tiles agree.
 */
const recovered = (items: PaymentRecoveryItem[]) => withStatus(items, "recovered").length;

const tiles: Tile<PaymentRecoveryItem[]>[] = [
  { label: "Total Failed", icon: TriangleAlert, value: (items) => items.length },
  {
    label: "Total at Risk",
    icon: DollarSign,
    value: (items) => shortDollars(totalOf(items, ({ amount }) => amount)),
  },
  { label: "Recovered", icon: CircleCheck, value: recovered, look: () => "text-success" },
  {
    label: "Recovery Rate",
    icon: Percent,
    // Without items the division would give NaN, hence "N/A". With 8 items, 3 of them recovered, 3
    // / 8 * 100 passes 37.5 on to be formatted.
    value: (items) => (items.length === 0 ? "N/A" : plainPercent((recovered(items) / items.length) * 100, 1)),
  },
];

/**
 * The first of each pair is the value, the second its label. "all" is no stored status:
 * `queuedItems` takes it as no filter. The other values are compared with the column as they
 * stand, so they must be spelled as stored.
 */
const statuses: [string, string][] = [
  ["all", "All"],
  ["pending", "Pending"],
  ["retrying", "Retrying"],
  ["recovered", "Recovered"],
  ["abandoned", "Abandoned"],
];

/** Payments that failed, and what is done about them. */
export function PaymentRecoveryPage() {
  const [status, setStatus] = useState("pending");
  const [text, setText] = useState("");
  const queue = useQuery(recoveryQueue(status));
  // Stays undefined until rows are there. The title then has no number, and the table can tell a
  // list that is still loading from an empty one.
  const shown = queue.data && searchItems(queue.data, text);
  return (
    <PaymentsSubNav
      title="Payment Recovery"
      description="Manage failed payment retries and dunning"
      active="recovery"
      actions={<RefreshButton reads={[queue]} />}
    >
      <FigureTiles query={queue} tiles={tiles} />
      <div className="flex flex-wrap items-center gap-2">
        <SearchField
          name="Search payment recovery"
          placeholder="Search by ID or reason..."
          value={text}
          onChange={setText}
          className="min-w-0 grow basis-full sm:basis-56"
        />
        <FilterSelect name="Filter status" value={status} options={statuses} onChange={setStatus} />
      </div>
      <QueryTable
        title={shown ? `Recovery Queue (${shown.length})` : "Recovery Queue"}
        name="Recovery queue"
        query={{ ...queue, data: shown }}
        columns={recoveryColumns}
        empty={{ icon: CircleCheck, title: "No payments requiring recovery" }}
      />
    </PaymentsSubNav>
  );
}
