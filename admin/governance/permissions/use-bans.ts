/*
 * Turns banning and unbanning into mutations that tell the caller about the user's new state once
 * the backend call has succeeded. onChange gets just the activeBan field, so the caller has to
 * merge it into the user it holds.
 */
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { type BanDuration, banUser, liftBans } from "../bans";
import type { UserWithRoles } from "../user-roles";
import type { OnUserChange } from "./permission-reads";

interface Ban {
  user: UserWithRoles;
  reason: string;
  duration: BanDuration;
}

export const useBan = (onChange: OnUserChange) =>
  useSingleMutation({
    mutationKey: ["user_bans", "ban"],
    mutationFn: ({ user, reason, duration }: Ban) => banUser(user.user_id, reason, duration),
    // banUser resolves to the new ban, which is passed on as it came.
    onSuccess: (activeBan, { user }) => onChange(user.user_id, { activeBan }),
    meta: { changes: ["user_bans"], done: "User has been banned", failed: "Failed to ban user", reason: "below" },
  });

export const useUnban = (onChange: OnUserChange) =>
  useSingleMutation({
    mutationKey: ["user_bans", "unban"],
    mutationFn: (user: UserWithRoles) => liftBans(user.user_id),
    // The result of liftBans isn't used; null is what AccountStatus takes for a user who isn't
    // banned.
    onSuccess: (_, user) => onChange(user.user_id, { activeBan: null }),
    meta: { changes: ["user_bans"], done: "User has been unbanned", failed: "Failed to unban user", reason: "below" },
  });
