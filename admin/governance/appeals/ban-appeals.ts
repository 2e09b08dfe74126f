/*
 * Reads the ban appeals together with their ban and person, filters them, and stores and logs the
 * decisions on them. The people come from a second lookup and are joined to the appeals by
 * `user_id` in memory. `decideAppeal` has to finish before `logDecision`, because the log entry
 * depends on the other ban it may return.
 */
import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { type Person, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, rowsOf } from "~/core/backend/rows";
import { mentions } from "~/ui/mentions";
import { isInForce } from "../bans";

/**
 * Both queries on `user_bans` below select exactly these columns; a field added here must be added
 * to both.
 */
type Ban = Pick<Tables<"user_bans">, "reason" | "ban_type" | "expires_at" | "created_at">;

/**
 * `profile` is undefined when the lookup found nobody for the appeal's user.
 */
export type BanAppeal = Tables<"ban_appeals"> & { user_bans: Ban; profile: Person | undefined };

/** All of them, the newest first. */
export const banAppeals = queryOptions({
  queryKey: ["admin-appeals"],
  meta: { shows: ["ban_appeals", "user_bans", "profiles"] },
  refetchOnMount: true,
  queryFn: async (): Promise<BanAppeal[]> => {
    // The rows are read in ranges, so their order has to be unambiguous: without `id`, appeals
    // with the same `created_at` could swap places between two ranges and be read twice or not at
    // all. `!inner` leaves out an appeal without a ban, so `user_bans` can be read without a
    // check.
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

/** Appeals of users without a known name match any search, so that none of them disappears. */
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

/**
 * Decides an appeal. After an approval the database lifts this ban alone: another ban that still holds for the user is
 * returned.
 */
export async function decideAppeal({ appeal, status }: Decision, response: string): Promise<Ban | undefined> {
  // An empty response is stored as null. If this throws, the steps below are not reached and the
  // caller sees the failure.
  await decide(
    "ban_appeals",
    { id: appeal.id, status: "pending" },
    { status, admin_notes: response || null, ...reviewStamp() },
  );
  // A rejection lifts no ban, so there is nothing to look up.
  if (status === "rejected") return;
  const others = getBackendClient().from("user_bans").select("reason, ban_type, expires_at, created_at");
  // The decision is stored by now, so a failure of this read isn't reported.
  const active = await rowsOf(others.eq("user_id", appeal.user_id).eq("is_active", true)).catch(() => []);
  // `is_active` alone doesn't settle it, so each ban is also put to `isInForce`. Only the first
  // match is returned, and the query sets no order among several.
  return active.find((ban) => isInForce(ban));
}

export const logDecision = ({ appeal, status }: Decision, response: string, otherBan?: Ban) =>
  logAdminAction({
    actionType: AdminActionType.APPEAL_REVIEW,
    module: AdminModule.APPEALS,
    description:
      status === "rejected"
        ? "Rejected ban appeal"
        : `Approved ban appeal${otherBan ? ", another ban still holds" : " and unbanned user"}`,
    targetType: "appeal",
    targetId: appeal.id,
    targetName: appeal.profile?.full_name || "Unknown User",
    metadata: { status, notes: response, banId: appeal.ban_id },
  });
