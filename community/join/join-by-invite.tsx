/*
 * Looks up an invite code and shows one of four things in a card: a spinner, a failure with a
 * retry, a notice that the link is invalid, or the invitation. Accepting the invitation joins the
 * group and then opens it. The kind of target found by the lookup decides how to join and which
 * address follows.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { Link2Off } from "lucide-react";
import type { ReactNode } from "react";
import { ensureMainChatTopic } from "~/community/forum/main-chat-topic";
import { BrandLine } from "~/community/groups/brand-line";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ErrorPanel } from "~/ui/error-panel";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";
import { type InviteTarget, inviteTarget, joinByCode } from "./invite-target";

/** Says where an invite link leads, and joins the group. */
export function JoinByInvite({ code, userId }: { code: string; userId: string }) {
  // A code that leads nowhere gives null, which is not an error: it is shown as an invalid link,
  // while a failed read offers another try.
  const target = useQuery(inviteTarget(code));
  return (
    <div className="flex min-h-[70vh] items-center justify-center p-4">
      <Card role="status" className="flex w-full max-w-sm flex-col items-center gap-5 p-6 text-center">
        <BrandLine markSize={28} />
        <QueryView
          query={target}
          loading={
            <div role="img" aria-label="Checking invite link" className="flex h-76 items-center">
              <Spinner />
            </div>
          }
          failed={<ErrorPanel title="Couldn't check this invite link" onRetry={target.refetch} />}
          empty={
            <>
              <Link2Off className="size-8 text-muted-foreground" aria-hidden />
              <Words title="Invalid invite link">This invite link has expired or doesn't exist.</Words>
              <Button asChild size="xl" className="w-full">
                <LocaleLink to="/forum">Go to Community</LocaleLink>
              </Button>
            </>
          }
        >
          {(found) => <Invitation target={found} code={code} userId={userId} />}
        </QueryView>
      </Card>
    </div>
  );
}

interface InvitationProps {
  /**
   * Already found: QueryView passes it on only once there is data.
   */
  target: InviteTarget;
  code: string;
  userId: string;
}

/**
 * Shows the group and offers to join it. The wording is the same for chat groups and forum groups;
 * only the mutation treats them differently.
 */
function Invitation({ target, code, userId }: InvitationProps) {
  const { push } = useLocaleRouter();
  const join = useMutation({
    // Gives the address to open next. A chat group is joined by the code, and the identifier that
    // comes back ends the path. For a forum group the target's own identifier and the user go to
    // ensureMainChatTopic, whose result ends the path, so the code plays no part there. An error
    // in either leaves the user on this card, because push runs on success only.
    mutationFn: async () =>
      target.kind === "chat_group"
        ? `/community/groups/${await joinByCode(code)}`
        : `/forum/${await ensureMainChatTopic(target.id, userId)}`,
    // The groups are also read again after a refusal: the link may have been taken back since it was looked up.
    meta: {
      changes: ["chat_groups", "chat_group_members", "forum_topics"],
      failed: "You couldn't join this group",
    },
  });
  return (
    <>
      <Portrait name={target.name} picture={target.picture} className="size-16" color={initialColor(target.name)} />
      <Words title={target.name}>{target.description}</Words>
      <p className="text-xs text-muted-foreground">You've been invited to join this group.</p>
      <div className="w-full space-y-2">
        <SubmitButton
          type="button"
          size="xl"
          className="w-full"
          isBusy={join.isPending}
          onClick={() => join.mutate(undefined, { onSuccess: push })}
        >
          Join Group
        </SubmitButton>
        <Button asChild variant="ghost" size="xl" className="w-full">
          <LocaleLink to="/forum">Cancel</LocaleLink>
        </Button>
      </div>
    </>
  );
}

/**
 * The heading and small text shared by the invitation and the invalid link. A group without a
 * description passes null, and the paragraph is then left out instead of standing empty.
 */
const Words = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className="space-y-1">
    <h1 className="text-lg font-semibold text-foreground">{title}</h1>
    {children && <p className="text-xs text-balance text-muted-foreground">{children}</p>}
  </div>
);
