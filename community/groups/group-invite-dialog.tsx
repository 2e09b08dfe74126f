/*
 * Shows a group's invite link and offers to create, copy, share, rotate or revoke it. The link's
 * code lives in one cached query: `GroupInviteDialog` reads it, and each change writes the code it
 * gets back into that same query, so the dialog redraws without passing results around.
 * `QueryView` chooses between the offer to create a link and `InviteLink`, which holds the actions
 * on an existing one. Rotating and revoking go through `AskedChange`, which asks for confirmation
 * first.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { Check, Copy, LoaderCircle, RefreshCw, Share2, Trash2 } from "lucide-react";
import { useState } from "react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { Button } from "~/ui/button";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";
import { BrandLine } from "./brand-line";
import { callInvite, groupInvite, inviteLink } from "./group-invite";

interface GroupInviteDialogProps {
  groupId: string;
  groupName: string;
  /** The people who were chosen for the group and couldn't be added. */
  leftOut?: string[];
  /**
   * The dialog is open for as long as it is mounted, so the parent has to stop rendering it when
   * this is called.
   */
  onClose: () => void;
}

/**
 * Pairs each change with its database function and the message shown on success. The keys are also
 * the values that `useInviteChange` accepts, so a new entry here can be used there at once.
 */
const changes = {
  create: { call: "create_chat_group_invite", done: "Invite link created" },
  rotate: { call: "rotate_chat_group_invite", done: "Invite link rotated — the old one no longer works" },
  revoke: { call: "revoke_chat_group_invite", done: "Invite link revoked" },
} as const;

/**
 * Each call creates a mutation of its own, so creating, rotating and revoking have separate
 * pending states.
 */
function useInviteChange(change: keyof typeof changes, groupId: string) {
  const queries = useQueryClient();
  const { call, done } = changes[change];
  return useMutation({
    mutationFn: () => callInvite(call, groupId),
    // Puts the returned code under the key that the dialog reads, so the view follows without
    // waiting for another read.
    onSuccess: (code) => queries.setQueryData(groupInvite(groupId).queryKey, code),
    meta: { changes: ["chat_groups"], done, failed: "The invite link couldn't be changed" },
  });
}

/** Shares the one link through which a group is joined, and lets its admins replace or take it back. */
export function GroupInviteDialog({ groupId, groupName, leftOut = [], onClose }: GroupInviteDialogProps) {
  const invite = useQuery(groupInvite(groupId));
  // Belongs to the dialog rather than to `InviteLink`, because its button appears in the empty
  // state, when there is no link to render.
  const create = useInviteChange("create", groupId);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <BrandLine />
          <DialogTitle>
            <Share2 className="text-primary" aria-hidden />
            Share {groupName}
          </DialogTitle>
          <DialogDescription>
            Anyone with this link can join the group. You can rotate the link any time to invalidate old copies.
          </DialogDescription>
        </DialogHeader>
        {leftOut.length > 0 && (
          <Alert variant="warning" role="note">
            <AlertTitle className="leading-snug">Not in the group yet: {listed(leftOut)}</AlertTitle>
            <AlertDescription>They take no messages from you. With the invite link they can join.</AlertDescription>
          </Alert>
        )}
        <QueryView
          query={invite}
          loading={
            <div role="status" aria-label="Loading invite link" className="flex justify-center py-6">
              <Spinner />
            </div>
          }
          failed={{ title: "Couldn't load the invite link" }}
          empty={
            <div className="space-y-4 py-2 text-center text-xs text-muted-foreground">
              <p>No invite link yet. Create one to share with others.</p>
              <SubmitButton type="button" isBusy={create.isPending} onClick={() => create.mutate()}>
                Create invite link
              </SubmitButton>
            </div>
          }
        >
          {(code) => <InviteLink link={inviteLink(code)} groupId={groupId} groupName={groupName} />}
        </QueryView>
        <DialogFooter>
          <Button variant="outline" size="lg" onClick={onClose}>
            Close
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

const mostNamed = 4;

/**
 * Four names are listed in full. Five become three names "and 2 others", since 5 - 4 + 1 = 2. At
 * least two are always folded together, so the plural is right.
 */
const listed = (names: string[]): string =>
  names.length > mostNamed
    ? `${names.slice(0, mostNamed - 1).join(", ")} and ${names.length - mostNamed + 1} others`
    : names.join(", ");

interface InviteLinkProps {
  link: string;
  groupId: string;
  groupName: string;
}

/**
 * Rendered only when there is a code, so `link` is complete here.
 */
function InviteLink({ link, groupId, groupName }: InviteLinkProps) {
  const [isCopied, markCopied] = useCopied(2500);
  // Held here and passed down whole. While one of the two changes is pending, only its own button
  // is disabled.
  const rotate = useInviteChange("rotate", groupId);
  const revoke = useInviteChange("revoke", groupId);
  // The button says "Copied" only after the clipboard has accepted the link; a refusal is reported
  // as an error instead.
  const copy = async () => {
    if (await copyToClipboard(link)) markCopied();
    else say("error", "Couldn't copy to clipboard");
  };
  // Browsers without the Web Share API fall back to copying, so the button does something in
  // either case.
  const share = () => {
    if (!navigator.share) return copy();
    // The text leaves out the address, which goes separately as `url`.
    const text = `Join our group ${groupName} on Vornacle:`;
    // `share` also rejects when somebody closes the sheet, which is no failure.
    return navigator.share({ title: `Join ${groupName} on Vornacle`, text, url: link }).catch(() => {});
  };
  // The field is read-only, and a click selects the whole link, which leaves a way to copy it by
  // hand when the clipboard can't be used.
  return (
    <div className="space-y-3">
      <Label htmlFor="invite-link">Invite link</Label>
      <div className="flex gap-2">
        <Input
          id="invite-link"
          readOnly
          aria-label="Group invite link"
          title="Group invite link"
          value={link}
          onClick={({ currentTarget }) => currentTarget.select()}
        />
        <Button variant="outline" className="h-9 min-w-22" aria-live="polite" onClick={copy}>
          {isCopied ? <Check className="text-success" aria-hidden /> : <Copy aria-hidden />}
          {isCopied ? "Copied" : "Copy"}
        </Button>
      </div>
      <div className="flex gap-2">
        <Button size="lg" className="flex-1" onClick={share}>
          <Share2 aria-hidden />
          Share
        </Button>
        <AskedChange
          label="Rotate link (invalidates the old one)"
          icon={RefreshCw}
          title="Rotate the invite?"
          text="The current link will stop working immediately."
          confirm="Rotate"
          change={rotate}
        />
        <AskedChange
          label="Revoke (disables invite entirely)"
          icon={Trash2}
          title="Revoke the invite link?"
          text="Nobody will be able to join by link until you create a new one."
          confirm="Revoke"
          change={revoke}
          className="text-sell"
        />
      </div>
    </div>
  );
}

interface AskedChangeProps {
  /**
   * The button shows only an icon, so this serves both as its accessible name and as its tooltip.
   */
  label: string;
  icon: typeof RefreshCw;
  title: string;
  text: string;
  confirm: string;
  /**
   * The whole mutation instead of a callback, because the button also needs `isPending` for its
   * spinner and to block a second press.
   */
  change: ReturnType<typeof useInviteChange>;
  className?: string;
}

/** Replaces the link or takes it back, after asking: copies that were already shared stop working. */
function AskedChange({ label, icon: Icon, change, className, ...question }: AskedChangeProps) {
  // Whether the question is open. It is separate from the mutation's state: the one ends on
  // confirming, just as the other begins.
  const [asks, setAsks] = useState(false);
  // `question` holds the remaining props `title`, `text` and `confirm`, which the dialog takes
  // under the same names.
  return (
    <ConfirmDialog
      {...question}
      open={asks}
      onOpenChange={setAsks}
      busy={question.confirm}
      isBusy={false}
      // The question closes at once: the button behind it shows that the change is under way, and may be gone
      // afterwards.
      onConfirm={() => {
        setAsks(false);
        // Needs no arguments, since the hook was already given the group and the kind of change.
        change.mutate();
      }}
      trigger={
        <Button
          variant="outline"
          size="lg"
          aria-label={label}
          title={label}
          disabled={change.isPending}
          className={className}
        >
          {change.isPending ? <LoaderCircle className="animate-spin" aria-hidden /> : <Icon aria-hidden />}
        </Button>
      }
    />
  );
}
