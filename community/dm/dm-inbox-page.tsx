/*
 * Lists the user's conversations under a search field and opens the dialog for a new one.
 * `QueryView` receives the inbox query and hands the loaded rows to a function that filters them
 * by the search text at each render. The page itself keeps only that text and whether the dialog
 * is wanted.
 */
import { MessageCircle, Plus } from "lucide-react";
import { useState } from "react";
import { usePresenceHeartbeat } from "~/community/presence/use-presence-heartbeat";
import { late, useLate } from "~/core/late";
import { useAuth } from "~/core/session/use-auth";
import { withUnread } from "~/core/unread";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { mentions } from "~/ui/mentions";
import { Page } from "~/ui/page";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import type { DmConversation } from "../dm-inbox";
import { useDmInbox } from "../use-dm-inbox";
import { DmConversationRow } from "./dm-conversation-row";

/**
 * The dynamic import lets the bundler keep the dialog, with its people search, out of this page's
 * own script.
 */
const newChatDialog = late(() => import("./new-chat-dialog").then((file) => file.NewChatDialog));

/**
 * Counts all loaded conversations, also those that a search hides.
 */
const summary = (rows: DmConversation[]): string =>
  rows.length === 0 ? "Direct chat with traders & providers" : withUnread(counted(rows.length, "conversation"), rows);

/**
 * `||` lets an empty full name fall back to the username too, which `??` wouldn't. Of the messages
 * only the last one is searched, since a row holds no others.
 */
const matches = (text: string) => (row: DmConversation) =>
  mentions(text, row.otherFullName || row.otherUsername, row.lastMessageContent);

/** The user's direct conversations, and the way to a new one. */
export function DmInboxPage() {
  const { user } = useAuth();
  usePresenceHeartbeat();
  const inbox = useDmInbox();
  const [search, setSearch] = useState("");
  const [isStarting, setStarting] = useState(false);
  // The script may still be on its way when the button is pressed, so the dialog below is drawn
  // only when it has arrived and is still wanted.
  const { data: NewChatDialog } = useLate(newChatDialog, isStarting);
  // Has to stay below the hooks, because React needs the same hooks to run in every render.
  if (!user) return null;

  // Trimmed for matching only. The field and the line about no match keep what was typed.
  const text = search.trim();
  return (
    <Page
      title="Messages"
      description={inbox.isLoading ? "Loading…" : summary(inbox.data ?? [])}
      icon={MessageCircle}
      className="max-w-3xl"
      actions={
        // With voice control people say what stands on the button, so its name has to contain that.
        <Button aria-label="New chat: New conversation" onClick={() => setStarting(true)}>
          <Plus aria-hidden />
          New chat
        </Button>
      }
    >
      <SearchField
        name="Search conversations"
        placeholder="Search conversations or messages…"
        value={search}
        onChange={setSearch}
      />
      <QueryView
        query={inbox}
        loading={<PageSpinner label="Loading conversations" />}
        failed={{ title: "Couldn't load your messages" }}
        empty={
          <EmptyState
            icon={MessageCircle}
            title="No conversations yet"
            text="Start a conversation with a fellow trader or signal provider. Messages are private and visible only to the participants."
            action={
              <Button variant="outline" onClick={() => setStarting(true)}>
                Start a conversation
              </Button>
            }
          />
        }
      >
        {(rows) => {
          const shown = rows.filter(matches(text));
          // Differs from the `empty` state above: there are conversations, but the search hides
          // them all, so this doesn't invite the user to start one.
          if (shown.length === 0) {
            return <EmptyState title={`No conversations match “${search}”.`} />;
          }
          return (
            <Card className="divide-y overflow-hidden">
              {shown.map((row) => (
                <DmConversationRow key={row.otherUserId} row={row} myId={user.id} />
              ))}
            </Card>
          );
        }}
      </QueryView>
      {NewChatDialog && isStarting && <NewChatDialog open onClose={() => setStarting(false)} />}
    </Page>
  );
}
