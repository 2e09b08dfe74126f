/*
 * Opens one campaign in a dialog with tabs for its form, its figures, its events and its discount
 * codes. The caller hands over an id, and the campaign and its codes are picked out of the full
 * lists, so the dialog follows those lists when they change. The form starts from the stored
 * values, and a submit goes to the mutation, which closes the dialog on success and leaves it open
 * when the save fails. The performance tab reads columns of the campaign itself and counts no
 * events.
 */
import { Activity, ChartColumn, Settings, Tag } from "lucide-react";
import { saveEdited } from "~/admin/save-edited";
import { useOpenedRow } from "~/admin/use-opened-row";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { calendarDay, shortDay } from "~/ui/format/dates";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { ActiveBadge } from "./active-button";
import { CampaignEventFeed } from "./campaign-event-feed";
import { CampaignForm, type CampaignValues, campaignRow, useCampaignForm, valuesOf } from "./campaign-form";
import { type Campaign, type DiscountCode, discountText, limitText, useCampaigns, useDiscountCodes } from "./campaigns";

/** These differ a little from the colours of the list: here paused and scheduled look alike. */
const statusVariants: Record<string, BadgeVariant> = {
  active: "success",
  running: "success",
  scheduled: "warning",
  paused: "warning",
  draft: "muted",
  ended: "muted",
};

interface CampaignDetailDialogProps {
  /**
   * Looked up again on every render, so the title and the figures show the campaign as it was last
   * read.
   */
  campaignId: string;
  onClose: () => void;
}

/** Draws nothing while the campaign isn't read, or when it was deleted. */
export function CampaignDetailDialog({ campaignId, onClose }: CampaignDetailDialogProps) {
  const campaign = useCampaigns().data?.find(({ id }) => id === campaignId);
  // Falls back to an empty list while the codes are loading, so the other tabs don't wait for
  // them. The tab title then counts 0 codes.
  const codes = useDiscountCodes().data?.filter((code) => code.campaign_id === campaignId) ?? [];
  return campaign && <OpenCampaign campaign={campaign} codes={codes} onClose={onClose} />;
}

/**
 * The key holds the campaign's id, which tells the save of one campaign apart from that of
 * another.
 */
const useUpdateCampaign = (opened: Campaign) =>
  useSingleMutation({
    mutationKey: ["campaigns", opened.id],
    // The form's values become a row first, so an empty end date goes out as null and not as an
    // empty string. `saveEdited` gets the opened row beside the new values, not just an id.
    mutationFn: (values: CampaignValues) => saveEdited("campaigns", opened, campaignRow(values)),
    meta: { changes: ["campaigns"], done: "Campaign updated successfully", failed: "Failed to update campaign" },
  });

interface OpenCampaignProps {
  campaign: Campaign;
  /**
   * Already narrowed to this campaign, so their number can stand in the tab title as it is.
   */
  codes: DiscountCode[];
  onClose: () => void;
}

/**
 * A component of its own because the form needs its campaign from the first call on:
 * `useCampaignForm` without one starts with the blank values. The parent mounts it once the
 * campaign is found, which also keeps its hooks out of a conditional branch.
 */
function OpenCampaign({ campaign, codes, onClose }: OpenCampaignProps) {
  const form = useCampaignForm(campaign);
  // The form has to exist before this line, since `useOpenedRow` takes the campaign together with
  // the form and with `valuesOf`, which puts a row in the form's terms.
  const save = useUpdateCampaign(useOpenedRow("campaigns", campaign, form, valuesOf));
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle className="flex flex-wrap items-center gap-2 pr-6 leading-snug max-sm:justify-center">
            {campaign.name}
            <Badge variant={statusVariants[campaign.status]}>{capitalized(campaign.status)}</Badge>
          </DialogTitle>
          <DialogDescription className="sr-only">Manage campaign settings and view performance</DialogDescription>
        </DialogHeader>
        <Tabs
          defaultValue="details"
          className="-mx-5 -mb-5 max-h-[70dvh] min-w-0 scroll-pb-16 overflow-y-auto px-5 pb-5 max-sm:scroll-pb-28"
        >
          <TabsList>
            <TabsTrigger value="details">
              <Settings aria-hidden className="size-3.5 max-sm:hidden" /> Details
            </TabsTrigger>
            <TabsTrigger value="performance">
              <ChartColumn aria-hidden className="size-3.5 max-sm:hidden" /> Performance
            </TabsTrigger>
            <TabsTrigger value="events">
              <Activity aria-hidden className="size-3.5 max-sm:hidden" /> Events
            </TabsTrigger>
            <TabsTrigger value="codes">
              <Tag aria-hidden className="size-3.5 max-sm:hidden" /> Codes ({codes.length})
            </TabsTrigger>
          </TabsList>
          <TabsContent value="details" className="mt-4">
            <CampaignForm
              form={form}
              isBusy={save.isPending}
              onSubmit={(values) => save.mutate(values, { onSuccess: onClose })}
              onCancel={onClose}
            />
          </TabsContent>
          <TabsContent value="performance" className="mt-4">
            <Performance campaign={campaign} />
          </TabsContent>
          <TabsContent value="events" className="mt-4">
            <CampaignEventFeed campaignId={campaign.id} />
          </TabsContent>
          <TabsContent value="codes" className="mt-4">
            <LinkedCodes codes={codes} />
          </TabsContent>
        </Tabs>
      </DialogContent>
    </Dialog>
  );
}

function Performance({ campaign }: { campaign: Campaign }) {
  // A missing count is shown as 0, and a missing or zero discount as a dash. The limit is tested
  // for null alone, so only a missing one becomes the infinity sign, while a stored 0 would be
  // written as 0.
  const { current_uses, discount_type, discount_value, start_date, end_date, max_uses } = campaign;
  // Each end has its own substitute: a campaign with a start and no end reads as its first day
  // followed by "Ongoing", and one with neither reads "No start - Ongoing".
  const from = start_date ? shortDay(calendarDay(start_date)) : "No start";
  const to = end_date ? shortDay(calendarDay(end_date)) : "Ongoing";
  return (
    <div className="flex flex-col gap-4">
      <FigureRow className="grid-cols-2 sm:grid-cols-4">
        <FigureTile label="Total Uses" value={current_uses ?? 0} />
        <FigureTile label="Discount" value={discount_value ? discountText(discount_type, discount_value) : "-"} />
        <FigureTile label="Duration" value={<span className="text-xs sm:text-sm">{`${from} - ${to}`}</span>} />
        <FigureTile label="Max Uses" value={max_uses === null ? "∞" : grouped(max_uses)} />
      </FigureRow>
      <EmptyState
        icon={ChartColumn}
        title="Detailed performance charts will appear here"
        text="as more campaign events are tracked"
      />
    </div>
  );
}

/**
 * The minimum purchase is compared with 0 instead of being the condition itself, because React
 * prints a bare 0 but draws nothing for false. A code with a minimum of 25 gets "Min $25" after
 * its discount, and one with 0 shows the discount alone.
 */
const LinkedCodes = ({ codes }: { codes: DiscountCode[] }) =>
  codes.length === 0 ? (
    <EmptyState
      icon={Tag}
      title="No discount codes linked to this campaign"
      text="Create codes in the Discount Codes panel"
    />
  ) : (
    <ul className="flex flex-col gap-2">
      {codes.map((code) => (
        <li key={code.id} className="flex items-center justify-between gap-4 rounded-lg border p-3">
          <div className="flex min-w-0 flex-col gap-1.5 text-xs text-muted-foreground">
            <p className="flex flex-wrap items-center gap-2">
              <code className="rounded-sm bg-muted px-2 py-1 font-mono wrap-anywhere text-foreground">{code.code}</code>
              <ActiveBadge isActive={code.is_active} />
            </p>
            <p>
              {discountText(code.discount_type, code.discount_value)} off
              {code.min_purchase > 0 && ` • Min $${code.min_purchase}`}
            </p>
          </div>
          <p className="shrink-0 text-right text-xs text-muted-foreground">
            <span className="figure block text-xl font-bold text-foreground">{code.current_uses ?? 0}</span>/{" "}
            {limitText(code.max_uses)} uses
          </p>
        </li>
      ))}
    </ul>
  );
