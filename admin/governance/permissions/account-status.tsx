/*
 * Shows whether a user is banned, with the facts of the ban, and asks before changing it. The view
 * follows user.activeBan, while `asked` tells which question is open. TimedBanDialog does the
 * banning itself; an unban is confirmed here and sent by useUnban. Both report success through
 * onChange, and this view changes only when the parent passes in the updated user.
 */
import { Ban, CircleCheck } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { dateText } from "~/ui/format/dates";
import type { UserWithRoles } from "../user-roles";
import type { OnUserChange } from "./permission-reads";
import { TimedBanDialog } from "./timed-ban-dialog";
import { useUnban } from "./use-bans";

interface AccountStatusProps {
  user: UserWithRoles;
  onChange: OnUserChange;
}

/** Whether the user is banned, and the one button that changes it. */
export function AccountStatus({ user, onChange }: AccountStatusProps) {
  // One state for both questions, so the two dialogs can't be open at once; undefined means that
  // neither is.
  const [asked, ask] = useState<"ban" | "unban">();
  const unban = useUnban(onChange);
  // Null when the user isn't banned. The unban question checks it too, so it closes by itself if
  // the ban is gone before somebody answers.
  const { activeBan: ban } = user;
  const Icon = ban ? Ban : CircleCheck;
  return (
    <div className={cn("rounded-md border p-3 text-xs", ban && "border-destructive/40 bg-destructive/5")}>
      <p className={cn("flex items-center gap-2 font-semibold", ban ? "text-destructive" : "text-foreground")}>
        <Icon aria-hidden className={cn("size-4", !ban && "text-success")} />
        {ban ? "Account Banned" : "Account Active"}
      </p>
      {ban ? (
        <BanFacts ban={ban} />
      ) : (
        <p className="mt-1 text-muted-foreground">This user has full access to the platform.</p>
      )}
      <Button
        variant={ban ? "outline" : "destructive"}
        size="sm"
        className="mt-3"
        disabled={unban.isPending}
        onClick={() => ask(ban ? "unban" : "ban")}
      >
        {ban ? "Unban User" : "Ban User"}
      </Button>
      <ConfirmDialog
        open={asked === "unban" && ban !== null}
        onOpenChange={() => ask(undefined)}
        tone="plain"
        title="Unban User"
        text={`Are you sure you want to unban ${user.full_name || "this user"}? They will regain full access to the platform.`}
        confirm="Unban User"
        busy="Unbanning..."
        isBusy={false}
        onConfirm={() => {
          // The question closes before the request starts, which is why its isBusy is fixed to
          // false. While the request runs, the disabled button above keeps a second one from being
          // started.
          ask(undefined);
          unban.mutate(user);
        }}
      />
      <TimedBanDialog isOpen={asked === "ban"} user={user} onChange={onChange} onClose={() => ask(undefined)} />
    </div>
  );
}

/**
 * The colours go by even and odd children, so each fact must be added as one dt followed by one
 * dd. A ban without expires_at gets no row for its end, and a type other than "permanent" reads as
 * Temporary.
 */
const BanFacts = ({ ban }: { ban: NonNullable<UserWithRoles["activeBan"]> }) => (
  <dl className="mt-2 grid grid-cols-[auto_1fr] gap-x-3 gap-y-1 *:even:text-foreground *:odd:text-muted-foreground">
    <dt>Reason:</dt>
    <dd className="wrap-anywhere">{ban.reason}</dd>
    <dt>Type:</dt>
    <dd>{ban.ban_type === "permanent" ? "Permanent" : "Temporary"}</dd>
    {ban.expires_at && (
      <>
        <dt>Expires:</dt>
        <dd>{dateText(ban.expires_at, "MMM d, yyyy, h:mm a")}</dd>
      </>
    )}
  </dl>
);
