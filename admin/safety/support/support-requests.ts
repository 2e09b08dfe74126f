import { queryOptions } from "@tanstack/react-query";
import { greeting } from "~/account/support/support-thread";
import { getBackendClient } from "~/core/backend/client";
import type { Json, Tables } from "~/core/backend/database.gen";
import { allFromNewest, allRows, oneOrNone } from "~/core/backend/rows";

export type SupportRequest = Pick<
  Tables<"support_transfer_requests">,
  "id" | "user_name" | "user_email" | "status" | "created_at"
>;

/** The stored statuses behind each list. */
const stored = { pending: ["pending"], active: ["claimed"], resolved: ["resolved", "closed"] };

export type QueueName = keyof typeof stored;

/** The first part of the keys of all three lists. */
export const supportQueues = ["support-requests"];

/** The users who were handed over to staff, the latest first. What they wrote is read when one is opened. */
export const supportQueue = (name: QueueName) =>
  queryOptions({
    queryKey: [...supportQueues, name],
    meta: { shows: ["support_transfer_requests"] },
    queryFn: (): Promise<SupportRequest[]> =>
      allFromNewest(() =>
        getBackendClient()
          .from("support_transfer_requests")
          .select("id, user_name, user_email, status, created_at")
          .in("status", stored[name]),
      ),
    refetchOnMount: "always",
  });

export const userName = ({ user_name }: Pick<SupportRequest, "user_name">): string => user_name || "Guest User";

export const userEmail = ({ user_email }: Pick<SupportRequest, "user_email">): string => user_email || "No email";

interface EarlierLine {
  id: string;
  isFromUser: boolean;
  /** Whether the backend has confirmed that the assistant wrote it. */
  isConfirmed: boolean;
  content: string;
}

/**
 * What user and assistant wrote to each other before. The user's page has sent this, so only the backend's confirmation
 * can be trusted. The greeting has none, since the page itself adds it.
 */
function earlierLines(history: Json): EarlierLine[] {
  if (!Array.isArray(history)) return [];
  return history.flatMap((entry, at) => {
    const { role, content, is_confirmed } = Object(entry);
    if (typeof content !== "string") return [];
    const isConfirmed = is_confirmed === true || content === greeting;
    return [{ id: `earlier ${at}`, isFromUser: role === "user", isConfirmed, content }];
  });
}

/** A whole talk. Each has its own key, so that a late answer can't get into another talk. */
export const supportTalk = (id: string) =>
  queryOptions({
    queryKey: ["support-messages", id],
    meta: { shows: ["support_transfer_requests", "live_chat_messages"] },
    queryFn: async () => {
      const client = getBackendClient();
      const [request, messages] = await Promise.all([
        oneOrNone(client.from("support_transfer_requests").select("chat_history").eq("id", id).maybeSingle()),
        allRows((from, to) =>
          client
            .from("live_chat_messages")
            .select("*")
            .eq("transfer_id", id)
            .order("created_at")
            .order("id")
            .range(from, to),
        ),
      ]);
      return { earlier: earlierLines(request?.chat_history ?? null), messages };
    },
    refetchOnMount: "always",
  });

export type SupportTalk = Awaited<ReturnType<NonNullable<ReturnType<typeof supportTalk>["queryFn"]>>>;
