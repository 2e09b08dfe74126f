/*
 * Lists the members of a group and lets an admin remove ordinary members. The outer component
 * waits for the signed-in user and the id in the address; the inner one then runs three queries:
 * the group for the title, the user's own membership for the admin right, and the members for the
 * rows. Removal takes two steps: a row's button stores the member in state, which opens the
 * confirmation, and confirming starts the mutation. Its meta names chat_group_members, the table
 * that the membership and member queries also name in theirs.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { ArrowLeft, MessageCircle, UserMinus, Users } from "lucide-react";
import { useState } from "react";
import { LateConfirm } from "~/core/late-confirm";
import { LocaleLink } from "~/core/locale/locale-link";
import { useRealParam } from "~/core/locale/use-real-param";
import { useWayBack } from "~/core/locale/use-way-back";
import { useAuth } from "~/core/session/use-auth";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { Page } from "~/ui/page";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { personName } from "../people";
import { PersonAvatar } from "../person-avatar";
import { chatGroupInfo, noSuchGroup } from "./group-info";
import { type GroupMemberEntry, readMembers, removeMember } from "./group-members";
import { groupMembership } from "./group-membership";

/**
 * Splitting the page in two lets the inner component call its hooks with a definite group and user
 * id; until both are there, nothing is drawn.
 */
export function GroupMembersPage() {
  const { user } = useAuth();
  const id = useRealParam("id");
  return user && id ? <GroupMembers groupId={id} myId={user.id} /> : null;
}

function GroupMembers({ groupId, myId }: { groupId: string; myId: string }) {
  const back = useWayBack(`/community/groups/${groupId}`);
  // Feeds the title alone, so the page doesn't wait for it: until the group is read, the title is
  // "Group members".
  const { data: group } = useQuery(chatGroupInfo(groupId));
  const membership = useQuery(groupMembership(groupId, myId));
  // False while the role is being read and when no role could be read, so the remove buttons stay
  // away unless the user is known to be an admin.
  const isAdmin = membership.data?.role === "admin";
  const queryKey = ["chat-group-members", groupId];
  const members = useQuery({
    queryKey,
    meta: { shows: ["chat_group_members", "profiles"] },
    queryFn: () => readMembers(groupId),
    staleTime: 30_000,
    refetchOnMount: true,
  });
  // The member whose removal is being confirmed; null keeps the dialog closed. The whole entry is
  // kept, since the dialog needs the name as well as the id.
  const [leaving, setLeaving] = useState<GroupMemberEntry | null>(null);
  const remove = useMutation({
    mutationFn: (userId: string) => removeMember(groupId, userId),
    // Closes the dialog after a failure as well as a success. Confirming doesn't close it, so it
    // stays up with isPending marking it busy.
    onSettled: () => setLeaving(null),
    meta: {
      changes: ["chat_group_members"],
      done: "Member removed",
      failed: "This member couldn't be removed",
    },
  });
  return (
    <Page
      title={`${group?.name ?? "Group"} members`}
      description={members.isLoading ? "Loading…" : members.data && counted(members.data.length, "member")}
      icon={Users}
      className="max-w-3xl"
      actions={
        // On narrow screens the frame's header has the same button.
        <Button variant="outline" aria-label="Back" onClick={back} className="max-md:hidden">
          <ArrowLeft aria-hidden />
          Back
        </Button>
      }
    >
      <QueryView
        // Waits until the user's role is known: admins have one more button in each row, which would push the others
        // aside.
        query={{ ...members, data: membership.isLoading ? undefined : members.data }}
        loading={<PageSpinner label="Loading members" />}
        failed={{ title: "Couldn't load the members" }}
        empty={<EmptyState icon={Users} {...noSuchGroup} />}
      >
        {(rows) => (
          <Card className="divide-y">
            {rows.map((member) => (
              <Member
                key={member.user_id}
                member={member}
                isMe={member.user_id === myId}
                onRemove={isAdmin && member.role !== "admin" ? () => setLeaving(member) : undefined}
              />
            ))}
          </Card>
        )}
      </QueryView>
      {leaving && (
        <LateConfirm
          onClose={() => setLeaving(null)}
          title={`Remove ${personName(leaving)} from the group?`}
          text="They can come back through an invite link."
          confirm="Remove"
          busy="Removing..."
          isBusy={remove.isPending}
          onConfirm={() => remove.mutate(leaving.user_id)}
        />
      )}
    </Page>
  );
}

interface MemberProps {
  member: GroupMemberEntry;
  isMe: boolean;
  onRemove?: () => void;
}

/**
 * The caller leaves onRemove out for admins' rows and for viewers who aren't admins. The user's
 * own row drops both buttons. So for an admin looking at themselves, another admin and an ordinary
 * member, the remove button shows in the last row only, and the message button in the last two.
 */
function Member({ member, isMe, onRemove }: MemberProps) {
  const name = personName(member);
  return (
    <div className="flex items-center gap-3 px-3 py-2.5 sm:px-4">
      <PersonAvatar name={name} picture={member.avatar_url} />
      <div className="min-w-0 flex-1">
        <p className="flex items-center gap-1.5 text-sm">
          <LocaleLink to={`/u/${member.user_id}`} className="reach min-w-0 font-medium text-foreground hover:underline">
            <span className="block truncate">{name}</span>
          </LocaleLink>
          {isMe && <span className="text-muted-foreground">(you)</span>}
          {member.role === "admin" && (
            <Badge variant="outline" title="Admin">
              Admin
            </Badge>
          )}
        </p>
        {member.username && <p className="truncate text-xs text-muted-foreground">@{member.username}</p>}
      </div>
      {!isMe && (
        <Button asChild variant="ghost" size="lg">
          <LocaleLink to={`/community/dm/${member.user_id}`} aria-label={`Message ${name}`}>
            <MessageCircle aria-hidden />
            <span className="max-sm:sr-only">Message</span>
          </LocaleLink>
        </Button>
      )}
      {!isMe && onRemove && (
        <Button variant="ghost" className="size-9 p-0 text-sell" aria-label={`Remove ${name}`} onClick={onRemove}>
          <UserMinus aria-hidden />
        </Button>
      )}
    </div>
  );
}
