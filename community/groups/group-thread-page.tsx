/*
 * Loads a group and the user's membership before showing its thread. Both queries are folded into
 * one for ChatPage: data stays undefined while a found group still lacks its membership answer,
 * but a membership of null counts as an answer and lets the thread show.
 */
import { useQuery } from "@tanstack/react-query";
import { Users } from "lucide-react";
import { ChatPage } from "~/community/chat/chat-page";
import { useRealParam } from "~/core/locale/use-real-param";
import { useAuth } from "~/core/session/use-auth";
import { chatGroupInfo, noSuchGroup } from "./group-info";
import { groupMembership } from "./group-membership";
import { GroupThread } from "./group-thread";

export function GroupThreadPage() {
  const { user } = useAuth();
  const id = useRealParam("id");
  const group = useQuery(chatGroupInfo(user ? id : undefined));
  // Read before the thread is shown, which would otherwise take members for strangers at first.
  const membership = useQuery(groupMembership(id, user?.id));
  // Comes after the hooks, so that their order is the same in each render.
  if (!user || !id) return null;
  return (
    <ChatPage
      query={{
        data: group.data && membership.data === undefined ? undefined : group.data,
        error: group.error ?? membership.error,
        // Retries both, since the error on show may be from either one.
        refetch: () => Promise.all([group.refetch(), membership.refetch()]),
      }}
      waiting="Loading group"
      missing={{ icon: Users, ...noSuchGroup }}
      failed={{
        title: "Couldn't load this group",
        description: "We couldn't fetch the group details. Retry, or head back to the list.",
      }}
      back={{ href: "/community/groups", label: "Back to groups" }}
    >
      {(info) => <GroupThread key={info.id} group={info} />}
    </ChatPage>
  );
}
