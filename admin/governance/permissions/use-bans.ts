import { AdminActionType, AdminModule, logAdminAction } from "~/admin/log-admin-action";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { type BanDuration, banPeriod, banUser, liftBans } from "../bans";
import type { UserWithBan } from "./permission-reads";
import type { UserPanelProps } from "./user-panel";

const target = (user: UserWithBan) => ({
  targetType: "user",
  targetId: user.user_id,
  targetName: user.full_name || "Unknown User",
});

interface Ban {
  user: UserWithBan;
  reason: string;
  duration: BanDuration;
}

export const useBan = (onChange: UserPanelProps["onChange"]) =>
  useSingleMutation({
    mutationKey: ["user_bans", "ban"],
    mutationFn: ({ user, reason, duration }: Ban) => banUser({ user_id: user.user_id, reason, ...banPeriod(duration) }),
    onSuccess: (activeBan, { user, reason, duration }) => {
      onChange(user.user_id, { activeBan });
      void logAdminAction({
        actionType: AdminActionType.BAN_USER,
        module: AdminModule.USERS,
        description: `Banned user for: ${reason}`,
        ...target(user),
        metadata: { reason, duration },
      });
    },
    meta: { changes: ["user_bans"], done: "User has been banned", failed: "Failed to ban user", reason: "below" },
  });

export const useUnban = (onChange: UserPanelProps["onChange"]) =>
  useSingleMutation({
    mutationKey: ["user_bans", "unban"],
    mutationFn: (user: UserWithBan) => liftBans(user.user_id),
    onSuccess: (_, user) => {
      onChange(user.user_id, { activeBan: null });
      void logAdminAction({
        actionType: AdminActionType.UNBAN_USER,
        module: AdminModule.USERS,
        description: "Unbanned user",
        ...target(user),
      });
    },
    meta: { changes: ["user_bans"], done: "User has been unbanned", failed: "Failed to unban user", reason: "below" },
  });
