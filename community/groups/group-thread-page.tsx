import { useQuery } from "@tanstack/react-query";
import { Users } from "lucide-react";
import { ChatPage } from "~/community/chat/chat-page";
import { useRealParam } from "~/core/locale/use-real-param";
import { useAuth } from "~/core/session/use-auth";
import { chatGroupInfo } from "./group-info";
import { GroupThread } from "./group-thread";

export function GroupThreadPage() {
  const { user } = useAuth();
  const id = useRealParam("id");
  const group = useQuery(chatGroupInfo(user ? id : undefined));
  if (!user || !id) return null;
  return (
    <ChatPage
      query={group}
      waiting="Loading group"
      missing={{
        icon: Users,
        title: "Group not found",
        text: "You may not be a member, or this group was deleted.",
      }}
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
