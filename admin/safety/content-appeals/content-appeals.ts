import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import type { Verdict } from "~/admin/decision-buttons";
import { AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { nameOf, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { getBackendClient } from "~/core/backend/client";
import { firstRows, rowsOf } from "~/core/backend/rows";

const mostListed = 100;

async function readAppeals(status: string) {
  const appeals = getBackendClient()
    .from("content_appeals")
    .select("*, moderation_item:moderation_queue(content_id, content, content_type, categories, reason)");
  const chosen = status === "all" ? appeals : appeals.eq("status", status);
  const newest = chosen.order("created_at", { ascending: false }).order("id");
  const rows = await firstRows(mostListed, (most) => newest.limit(most));
  const people = await peopleOf(rows.map(({ user_id }) => user_id));
  return rows.map((appeal) => ({ ...appeal, appellant: nameOf(people.get(appeal.user_id), "Unknown") }));
}

export type ListedAppeal = Awaited<ReturnType<typeof readAppeals>>[number];

/** The appeals with this status, or "all", with the item that each is about; the newest first. */
export const contentAppeals = (status: string) =>
  queryOptions({
    queryKey: ["all-appeals", status],
    meta: { shows: ["content_appeals", "moderation_queue", "profiles"] },
    queryFn: () => readAppeals(status),
    // New appeals may have come since the last visit.
    refetchOnMount: "always",
  });

export interface AppealDecision {
  appeal: ListedAppeal;
  status: Verdict;
}

interface AppealAnswer {
  response: string;
  /** Whether an approval shows the item again, which the database does in the same step. */
  restoresContent: boolean;
}

/** Decides an appeal. If the content stays hidden because another flag on it still holds, that flag is returned. */
export async function decideAppeal(
  { appeal: { id, moderation_item: item }, status }: AppealDecision,
  { response, restoresContent }: AppealAnswer,
): Promise<{ reason: string | null } | undefined> {
  await decide(
    "content_appeals",
    { id, status: "pending" },
    { status, restores_content: restoresContent, admin_notes: response || null, ...reviewStamp() },
  );
  if (status === "rejected" || !restoresContent || !item) return;
  const others = getBackendClient().from("moderation_queue").select("reason").eq("content_id", item.content_id);
  // The decision is stored by now, so a failure of this read isn't reported.
  return (await rowsOf(others.eq("status", "rejected").limit(1)).catch(() => []))[0];
}

export const logDecision = ({ appeal, status }: AppealDecision, { restoresContent }: AppealAnswer) =>
  logAdminAction({
    actionType: `content_appeal_${status === "approved" ? "approve" : "reject"}`,
    module: AdminModule.CONTENT,
    description: `${status === "approved" ? "Approved" : "Rejected"} content appeal`,
    targetType: "content_appeal",
    targetId: appeal.id,
    metadata: { restored_content: restoresContent, moderation_item_id: appeal.moderation_item_id },
  });
