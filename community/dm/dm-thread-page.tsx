/*
 * Resolves the user id in the address to a profile, and opens the thread only when there is one.
 * Nobody found and a failed request have texts of their own.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { UserX } from "lucide-react";
import { ChatPage } from "~/community/chat/chat-page";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { oneOrNone } from "~/core/backend/rows";
import { useRealParam } from "~/core/locale/use-real-param";
import { useAuth } from "~/core/session/use-auth";
import { DmThread } from "./dm-thread";

async function readPerson(userId: string) {
  // Answers without a request, so that a mistyped address counts as a missing user and not as a
  // failure.
  if (!isUuid(userId)) return null;
  const profiles = getBackendClient().from("profiles");
  return oneOrNone(profiles.select("user_id, full_name, username, avatar_url").eq("user_id", userId).maybeSingle());
}

/** Finds out who the other person is, and opens the conversation with them. */
export function DmThreadPage() {
  const { user } = useAuth();
  const otherUserId = useRealParam("userId");
  // `skipToken` keeps the query idle until both the user and the id are known.
  const profile = useQuery({
    queryKey: ["dm-other-profile", otherUserId],
    meta: { shows: ["profiles"] },
    queryFn: user && otherUserId ? () => readPerson(otherUserId) : skipToken,
    staleTime: 60_000,
  });
  if (!user || !otherUserId) return null;
  // The key on `DmThread` mounts it anew for another person, so that a reply begun in one
  // conversation isn't carried into the next.
  return (
    <ChatPage
      query={profile}
      waiting="Loading conversation"
      missing={{ icon: UserX, title: "User not found", text: "This account may have been deleted." }}
      failed={{
        title: "Couldn't load this conversation",
        description: "We couldn't fetch the other person's profile. Retry, or return to your inbox.",
      }}
      back={{ href: "/community/dm", label: "Back to messages" }}
    >
      {(person) => <DmThread key={person.user_id} otherUserId={person.user_id} otherProfile={person} />}
    </ChatPage>
  );
}
