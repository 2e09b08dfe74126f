/*
 * Defines the columns of the provider directory. Most cells only format a field of the row, but
 * the last one edits it through the mutation that the caller passes in. Missing numbers aren't all
 * shown alike: win rate, followers and revenue fall back to zero, the score to dashes.
 */
import { dayColumn } from "~/admin/day-column";
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { VerifiedMark } from "~/ui/verified-mark";
import { standingLooks, standingText } from "../provider-standing";
import type { ProviderRecord } from "./directory-reads";
import { EarlyAccessEditor } from "./early-access-editor";

/**
 * The looks of the known tiers. The column also holds the tiers of the revenue share, which are shown as they are
 * stored.
 */
const tierLooks: StatusLooks = {
  provisional: ["Provisional", "muted"],
  proven: ["Proven", "success"],
  partner: ["Partner", "warning"],
};

/**
 * The part of a mutation that the columns need, so the caller keeps the saving itself.
 */
interface EarlyAccess {
  isPending: boolean;
  mutate: (change: { provider: ProviderRecord; value: string | null }) => void;
}

/**
 * A function, because the last column depends on the mutation's current state. While one change is
 * being saved, the editors of all rows are disabled.
 */
export const directoryColumns = (earlyAccess: EarlyAccess): Column<ProviderRecord>[] => [
  { head: "Provider", cell: (row) => <Provider {...row} /> },
  {
    head: "Tier",
    cell: ({ provider_tier }) => (provider_tier ? <StatusBadge status={provider_tier} looks={tierLooks} /> : "—"),
  },
  {
    head: "Status",
    // The stored value is first turned into the text by which the looks are keyed.
    cell: ({ enforcement_status }) => <StatusBadge status={standingText(enforcement_status)} looks={standingLooks} />,
  },
  { head: "Win Rate", isEnd: true, cell: ({ win_rate }) => plainPercent(win_rate ?? 0, 1) },
  { head: "PPS", isEnd: true, cell: ({ performance_score }) => performance_score?.toFixed(1) ?? "--" },
  { head: "Followers", isEnd: true, cell: ({ total_followers }) => grouped(total_followers ?? 0) },
  { head: "Revenue", isEnd: true, cell: ({ gross_revenue }) => `$${grouped(gross_revenue ?? 0)}` },
  { ...dayColumn("Joined", ({ created_at }) => created_at), from: "xl" },
  {
    head: "Early Access",
    cell: (row) => (
      <EarlyAccessEditor
        provider={row.name}
        value={row.early_access_until}
        disabled={earlyAccess.isPending}
        onUpdate={(value) => earlyAccess.mutate({ provider: row, value })}
      />
    ),
  },
];

/**
 * Gets the whole row as its props. The count of violations is made a boolean first, because React
 * would print a bare 0.
 */
const Provider = ({ name, avatar_url, kyc_verified, active_violation_count }: ProviderRecord) => (
  <div className="flex items-center gap-2.5 sm:max-xl:gap-2">
    <Portrait name={name} picture={avatar_url} className="size-8 sm:max-xl:size-6" />
    <div className="min-w-0">
      <p className="font-medium text-foreground">
        {name} {kyc_verified && <VerifiedMark className="inline align-[-0.2em]" />}
      </p>
      {!!active_violation_count && <p className="text-sell">{grouped(active_violation_count)} active violations</p>}
    </div>
  </div>
);
