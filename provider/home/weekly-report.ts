import { queryOptions, useQueryClient } from "@tanstack/react-query";
import { callFunction } from "~/core/backend/call-function";
import { getBackendClient } from "~/core/backend/client";
import type { Tables, TablesUpdate } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { currentTime, rightNow } from "~/ui/clock";
import { calendarDay, fullDay, shortDay } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";

/** The mail about a provider's week, before it goes out to the subscribers and after. */
export type WeeklyEmailDraft = Tables<"weekly_email_drafts">;

const week = 604_800_000;
const drafts = () => getBackendClient().from("weekly_email_drafts");

const readDraft = (providerId: string) =>
  oneOrNone(
    drafts()
      .select("*")
      .eq("provider_id", providerId)
      .gte("week_start", new Date(currentTime() - week).toISOString())
      .order("created_at", { ascending: false })
      .limit(1)
      .maybeSingle(),
  );

export const weeklyReport = (providerId: string) =>
  queryOptions({
    queryKey: ["weekly-email-draft", providerId],
    meta: { shows: ["weekly_email_drafts"] },
    queryFn: () => readDraft(providerId),
  });

/** Changes the report. The backend refuses that once it was sent, which can have happened by itself a moment ago. */
const changeDraft = (draft: WeeklyEmailDraft, values: TablesUpdate<"weekly_email_drafts">) =>
  savedRow(
    drafts()
      .update({ ...values, updated_at: rightNow().toISOString() })
      .eq("id", draft.id)
      .select("id")
      .maybeSingle(),
    "This report has been sent already.",
  );

const saveCommentary = (draft: WeeklyEmailDraft, commentary: string) =>
  changeDraft(draft, { provider_commentary: commentary });

/** The stored text is the one that is mailed, so the text on the screen is stored with the approval. */
async function approveAndSend(draft: WeeklyEmailDraft, commentary: string) {
  const isStored = commentary === (draft.provider_commentary ?? "");
  await changeDraft(draft, { status: "approved", ...(!isStored && { provider_commentary: commentary }) });
  const order = { action: "send_draft", provider_id: draft.provider_id };
  await callFunction("send-weekly-performance-email", order, "Failed to send");
}

export function useReportWrites(draft: WeeklyEmailDraft) {
  const queries = useQueryClient();
  // A write counts as running until the card shows the new state, also if somebody else was faster. The read has begun
  // already, so it isn't started again.
  const onSettled = () =>
    queries.refetchQueries(
      { queryKey: weeklyReport(draft.provider_id).queryKey, type: "active" },
      { cancelRefetch: false },
    );
  const save = useSingleMutation({
    mutationKey: ["save-commentary"],
    mutationFn: (commentary: string) => saveCommentary(draft, commentary),
    onSettled,
    meta: {
      changes: ["weekly_email_drafts"],
      done: "Commentary saved",
      failed: "Failed to save commentary",
      reason: "below",
    },
  });
  const send = useSingleMutation({
    mutationKey: ["send-weekly-report"],
    mutationFn: (commentary: string) => approveAndSend(draft, commentary),
    onSettled,
    meta: {
      changes: ["weekly_email_drafts"],
      done: "Weekly report sent to subscribers!",
      failed: "Failed to send report",
      reason: "below",
    },
  });
  return { save, send };
}

export const reportWeek = ({ week_start, week_end }: Pick<WeeklyEmailDraft, "week_start" | "week_end">): string =>
  `${shortDay(calendarDay(week_start))} – ${fullDay(calendarDay(week_end))}`;

type Trades = Pick<WeeklyEmailDraft, "best_trade_asset" | "best_trade_pnl" | "worst_trade_asset" | "worst_trade_pnl">;

/** What is said of the week's best trade, which may have lost as well, and of its worst, if that has lost. */
export function reportTrades({ best_trade_asset, best_trade_pnl, worst_trade_asset, worst_trade_pnl }: Trades) {
  const trade = (asset: string, percent: number | null) =>
    percent === null ? asset : `${asset} ${signedPercent(percent)}`;
  return {
    best: best_trade_asset && trade(best_trade_asset, best_trade_pnl),
    worst: worst_trade_asset && (worst_trade_pnl ?? 0) < 0 ? trade(worst_trade_asset, worst_trade_pnl) : null,
  };
}
