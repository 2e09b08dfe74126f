import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { type Person, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";

type Ban = Pick<Tables<"user_bans">, "reason" | "ban_type" | "expires_at" | "created_at">;

export type BanAppeal = Tables<"ban_appeals"> & { user_bans: Ban; profile: Person | undefined };

/** All of them, the newest first. */
export const banAppeals = queryOptions({
  queryKey: ["admin-appeals"],
  meta: { shows: ["ban_appeals", "user_bans", "profiles"] },
  refetchOnMount: true,
  queryFn: async (): Promise<BanAppeal[]> => {
    const appeals = await allRows((from, to) =>
      getBackendClient()
        .from("ban_appeals")
        .select("*, user_bans!inner(reason, ban_type, expires_at, created_at)")
        .order("created_at", { ascending: false })
        .order("id")
        .range(from, to),
    );
    const people = await peopleOf(appeals.map((appeal) => appeal.user_id));
    return appeals.map((appeal) => ({ ...appeal, profile: people.get(appeal.user_id) }));
  },
});

/** Whom no name is known of is found by any text: nobody's appeal disappears. */
export function appealsFound(appeals: BanAppeal[], search: string, status: string): BanAppeal[] {
  return appeals.filter(
    (appeal) =>
      (status === "all" || appeal.status === status) &&
      (!appeal.profile?.full_name || mentions(search, appeal.profile.full_name)),
  );
}

export interface Decision {
  appeal: BanAppeal;
  status: "approved" | "rejected";
}

/** With the approval the database lifts the ban, and no other one of that user. */
export const decideAppeal = ({ appeal, status }: Decision, response: string) =>
  decide(
    "ban_appeals",
    { id: appeal.id, status: "pending" },
    { status, admin_notes: response || null, ...reviewStamp() },
  );

export const logDecision = ({ appeal, status }: Decision, response: string) =>
  logAdminAction({
    actionType: AdminActionType.APPEAL_REVIEW,
    module: AdminModule.APPEALS,
    description: status === "approved" ? "Approved ban appeal and unbanned user" : "Rejected ban appeal",
    targetType: "appeal",
    targetId: appeal.id,
    targetName: appeal.profile?.full_name || "Unknown User",
    metadata: { status, notes: response, banId: appeal.ban_id },
  });
