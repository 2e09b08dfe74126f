/*
 * Draws the admin page for marketing campaigns and holds the state that its panels share: the tab,
 * the filters, the selected ids, the campaign opened in detail and the create dialog that is
 * showing. The campaigns card gets this state and one actions object as props and reports back
 * through callbacks. The bulk bar runs the same actions on the whole selection, so a change
 * started in either place ends alike: the selection is emptied once the mutation has succeeded.
 */
import {
  ChartLine,
  Download,
  FlaskConical,
  GitCompare,
  Megaphone,
  Plus,
  Tag,
  Target,
  UserPlus,
  Users,
} from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { HeaderButton } from "~/admin/header-button";
import { RefreshButton } from "~/admin/refresh-button";
import { SideMenu } from "~/admin/side-menu";
import { BulkBar } from "~/ui/bulk-bar";
import { Button } from "~/ui/button";
import { counted } from "~/ui/format/counts";
import { AbTestingCard } from "./ab-testing-card";
import { CampaignAnalyticsPanel } from "./campaign-analytics-panel";
import { useDeletion, useStatusChange } from "./campaign-changes";
import { CampaignComparePanel } from "./campaign-compare-panel";
import { CampaignDetailDialog } from "./campaign-detail-dialog";
import { CampaignStatsStrip } from "./campaign-stats-strip";
import { useCampaigns } from "./campaigns";
import { type CampaignActions, CampaignsCard } from "./campaigns-card";
import { CreateAbTestDialog } from "./create-ab-test-dialog";
import { CreateCampaignDialog } from "./create-campaign-dialog";
import { DiscountCodesPanel } from "./discount-codes-panel";
import { exportCampaignsCsv } from "./export-campaigns";
import { ReferralProgramsPanel } from "./referral-programs-panel";

/**
 * The literal ids give CampaignTab its members, so a misspelt tab id in a comparison fails to
 * compile. A new entry appears in the side menu at once, but it also needs a condition in
 * CampaignsPage; without one, the space beside the menu holds no panel for it.
 */
const campaignTabs = [
  { id: "all", label: "All Campaigns", icon: Megaphone },
  { id: "ab-tests", label: "A/B Tests", icon: FlaskConical },
  { id: "discount-codes", label: "Discount Codes", icon: Tag },
  { id: "referral-programs", label: "Referral Programs", icon: Users },
  { id: "new-user-offers", label: "New User Offers", icon: UserPlus },
  { id: "analytics", label: "Campaign Analytics", icon: ChartLine },
  { id: "comparison", label: "Compare Campaigns", icon: GitCompare },
] as const;

type CampaignTab = (typeof campaignTabs)[number]["id"];

/** What marketing runs: campaigns, tests, codes and programs, and how they do. */
export function CampaignsPage() {
  // Serves only the refresh and export buttons here; the campaigns card is handed filters and a
  // selection, but no rows.
  const campaigns = useCampaigns();
  const [tab, show] = useState<CampaignTab>("all");
  // Kept in the page so that the filters survive a visit to a tab such as analytics, where the
  // campaigns card is unmounted.
  const [filters, filter] = useState({ text: "", status: "all" });
  // Ids, not rows. The set has to be replaced rather than added to, since React compares state by
  // reference and would skip the render for the same Set.
  const [selected, select] = useState<ReadonlySet<string>>(new Set());
  const [opened, open] = useState<string>();
  // One value for both create dialogs, so at most one of them is open.
  const [created, create] = useState<"campaign" | "test">();
  const statusChange = useStatusChange();
  const deletion = useDeletion();
  const clear = () => select(new Set());
  const close = () => create(undefined);
  const actions: CampaignActions = {
    open: ({ id }) => open(id),
    // The ids stay selected until the change succeeds, so after a failure the same choice can be
    // tried again. Success clears the whole selection, even when ids held one campaign and three
    // were selected.
    setStatus: (ids, status) => statusChange.mutate({ ids, status }, { onSuccess: clear }),
    remove: (ids, question) => {
      // The confirmation blocks until it is answered. Cancel sends nothing and leaves the
      // selection as it was.
      if (window.confirm(question)) deletion.mutate(ids, { onSuccess: clear });
    },
  };
  // Both create dialogs stay mounted while closed, which is what preserves their typed values; the
  // detail dialog exists only while an id is set.
  return (
    <AdminPage
      title="Campaigns & Promotions"
      subtitle="Manage marketing campaigns, discount codes, and A/B tests"
      note="Campaigns, codes and tests are only kept here so far: no page shows or takes them, and their figures stay as they are."
      icon={Target}
      actions={
        <>
          <RefreshButton reads={[campaigns]} label="Refresh campaigns" />
          <HeaderButton
            icon={Download}
            variant="outline"
            disabled={!campaigns.data?.length}
            onClick={() => exportCampaignsCsv(campaigns.data ?? [])}
          >
            Export
          </HeaderButton>
          <HeaderButton icon={Plus} onClick={() => create("campaign")}>
            Create Campaign
          </HeaderButton>
        </>
      }
    >
      <CampaignStatsStrip />
      <div className="flex flex-1 flex-col gap-4 xl:flex-row">
        <SideMenu name="Campaign views" entries={campaignTabs} active={tab} onOpen={show} from="xl" />
        <div className="flex min-w-0 flex-1 flex-col gap-4">
          {tab === "discount-codes" && <DiscountCodesPanel />}
          {tab === "referral-programs" && <ReferralProgramsPanel />}
          {tab === "analytics" && <CampaignAnalyticsPanel />}
          {tab === "comparison" && <CampaignComparePanel />}
          {(tab === "all" || tab === "ab-tests") && <AbTestingCard onCreate={() => create("test")} />}
          {(tab === "all" || tab === "new-user-offers") && (
            <CampaignsCard
              filters={filters}
              onFilter={filter}
              audience={tab === "all" ? undefined : "new_users"}
              selection={{ ids: selected, onChange: select }}
              actions={actions}
            />
          )}
          <SelectedCampaigns ids={[...selected]} actions={actions} onClear={clear} />
        </div>
      </div>
      <CreateCampaignDialog open={created === "campaign"} onOpenChange={close} />
      <CreateAbTestDialog open={created === "test"} onOpenChange={close} />
      {opened && <CampaignDetailDialog campaignId={opened} onClose={() => open(undefined)} />}
    </AdminPage>
  );
}

interface SelectedCampaignsProps {
  /** The selected campaigns, also those that search, filter or view hide. */
  ids: string[];
  actions: CampaignActions;
  onClear: () => void;
}

/**
 * Stands outside the tab conditions, so campaigns selected under one tab can still be changed from
 * another. The number in the delete question is the length of the very list that is sent, hidden
 * campaigns included.
 */
const SelectedCampaigns = ({ ids, actions, onClear }: SelectedCampaignsProps) => (
  <BulkBar count={ids.length}>
    <Button size="sm" onClick={() => actions.setStatus(ids, "active")}>
      Activate
    </Button>
    <Button variant="outline" size="sm" onClick={() => actions.setStatus(ids, "paused")}>
      Pause
    </Button>
    <Button
      variant="destructive"
      size="sm"
      onClick={() => actions.remove(ids, `Delete ${counted(ids.length, "campaign")}? This cannot be undone.`)}
    >
      Delete
    </Button>
    <Button variant="ghost" size="sm" onClick={onClear}>
      Clear
    </Button>
  </BulkBar>
);
