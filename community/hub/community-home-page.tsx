/*
 * Shows a signed-in user two cards that lead to direct messages and to groups, and below them a
 * few rows of each kind of chat. Two reads, the inbox and the chat groups, feed the whole page:
 * the cards take their counts from the full lists, the sections only the first rows. The cards are
 * there from the start and word their own loading or failure, while the sections wait until
 * neither list is loading. A list that failed doesn't keep the other one from being shown.
 */
import { ArrowRight, type LucideIcon, Megaphone, MessageCircle, MessagesSquare, Users } from "lucide-react";
import type { ReactNode } from "react";
import { LoadingRows } from "~/community/forum/loading-rows";
import { usePresenceHeartbeat } from "~/community/presence/use-presence-heartbeat";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { unreadIn } from "~/core/unread";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { counted } from "~/ui/format/counts";
import { Page } from "~/ui/page";
import { UnreadCountBadge } from "../chat-list-row";
import { useChatGroups } from "../use-chat-groups";
import { useDmInbox } from "../use-dm-inbox";
import { CommunityGroupRow, CommunityPersonRow } from "./community-rows";

/**
 * Data goes before the error, so a list that was loaded earlier keeps its count when a later read
 * fails. Three conversations give the counted text, an empty list gives the invitation in `none`,
 * and only without data does the line tell failure from loading.
 */
function subtitle(chats: { data: unknown[] | undefined; error: unknown }, thing: string, none: string): string {
  if (chats.data) return chats.data.length > 0 ? counted(chats.data.length, thing) : none;
  return chats.error ? "Couldn't be loaded" : "Loading…";
}

/** Where chats begin: the two kinds of them, and the latest of each. */
export function CommunityHomePage() {
  const { user } = useAuth();
  usePresenceHeartbeat();
  const inbox = useDmInbox();
  const chatGroups = useChatGroups();
  // This return has to stay below the hooks, which must run in the same order with and without a
  // user.
  if (!user) return null;

  // A list that is loading or has failed counts as empty here, which hides its section and leaves
  // its card without unread chats. Whether it is really empty is decided by isNew, from the data
  // itself.
  const people = inbox.data ?? [];
  const all = chatGroups.data ?? [];
  // Channels and groups come in one list and are told apart by type only for the sections. The
  // card for both uses the whole list for its count and its unread chats.
  const channels = all.filter(({ type }) => type === "broadcast");
  const groups = all.filter(({ type }) => type === "group");
  // Waits for both lists, since the later one would push the other aside.
  const isLoading = inbox.isLoading || chatGroups.isLoading;
  // Only a list with nothing to show counts as failed; one with older data stays on the page
  // without a panel. If the inbox fails and the groups load, this holds the inbox alone: the panel
  // shows its error, the retry reads it again, and the groups stand below.
  const failed = [inbox, chatGroups].filter(({ data, error }) => error && !data);
  // Both lists must have arrived and be empty. While one is loading or has failed, its length is
  // undefined, not 0, so nobody is welcomed as new by mistake.
  const isNew = inbox.data?.length === 0 && chatGroups.data?.length === 0;
  return (
    <Page
      title="Community"
      description="Direct messages, groups, and broadcast channels"
      icon={MessagesSquare}
      className="max-w-4xl"
      actions={
        <Button asChild variant="outline">
          <LocaleLink to="/forum">Chats</LocaleLink>
        </Button>
      }
    >
      <div className="grid gap-3 sm:grid-cols-2">
        <CommunityHubCard
          href="/community/dm"
          icon={MessageCircle}
          title="Direct Messages"
          subtitle={subtitle(inbox, "conversation", "Start a conversation")}
          unread={unreadIn(people)}
        />
        <CommunityHubCard
          href="/community/groups"
          icon={Users}
          title="Groups & Channels"
          subtitle={subtitle(chatGroups, "group", "Create or join a group")}
          unread={unreadIn(all)}
        />
      </div>
      {failed.length > 0 && (
        <ErrorPanel
          title="Couldn't load all of your chats"
          description=""
          error={failed[0]?.error}
          onRetry={() => failed.map(({ refetch }) => refetch())}
        />
      )}
      {!isLoading && people.length > 0 && (
        <CommunityHubSection title="Recent messages" viewAllHref="/community/dm">
          {people.slice(0, 3).map((row) => (
            <CommunityPersonRow key={row.otherUserId} row={row} myId={user.id} />
          ))}
        </CommunityHubSection>
      )}
      {!isLoading && channels.length > 0 && (
        <CommunityHubSection title="Broadcast channels" viewAllHref="/community/groups">
          {channels.slice(0, 4).map((row) => (
            <CommunityGroupRow key={row.groupId} row={row} myId={user.id} />
          ))}
        </CommunityHubSection>
      )}
      {!isLoading && groups.length > 0 && (
        <CommunityHubSection title="Your groups" viewAllHref="/community/groups">
          {groups.slice(0, 4).map((row) => (
            <CommunityGroupRow key={row.groupId} row={row} myId={user.id} />
          ))}
        </CommunityHubSection>
      )}
      {isLoading && <LoadingRows label="Loading your chats" />}
      {isNew && (
        <EmptyState
          icon={Megaphone}
          title="Welcome to the community"
          text="Message a fellow trader, create a group, or follow a provider to join their broadcast channel."
        />
      )}
    </Page>
  );
}

interface CommunityHubCardProps {
  href: Address;
  icon: LucideIcon;
  title: string;
  /**
   * Finished text, which the page gets from the subtitle function.
   */
  subtitle: string;
  unread: number;
}

/**
 * The subtitle is renamed to `line` so that it doesn't hide the function of the same name. The
 * arrow shows only on hover or keyboard focus, and is hidden from screen readers together with the
 * icon.
 */
const CommunityHubCard = ({ href, icon: Icon, title, subtitle: line, unread }: CommunityHubCardProps) => (
  <LocaleLink
    to={href}
    className="group flex items-center gap-3 rounded-lg border bg-card p-4 outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
  >
    <span aria-hidden className="flex size-10 shrink-0 items-center justify-center rounded-lg brand-tint">
      <Icon className="size-5" />
    </span>
    <span className="min-w-0 flex-1">
      <span className="flex items-center gap-2 text-sm font-semibold text-foreground">
        {title}
        <UnreadCountBadge count={unread} />
      </span>
      <span className="block text-xs text-muted-foreground">{line}</span>
    </span>
    <ArrowRight
      aria-hidden
      className="size-4 shrink-0 text-muted-foreground opacity-0 transition-opacity group-hover:opacity-100 group-focus-visible:opacity-100"
    />
  </LocaleLink>
);

interface CommunityHubSectionProps {
  title: string;
  viewAllHref: Address;
  /**
   * The rows themselves. The page leaves out the whole section when it has none, so there is no
   * empty state here.
   */
  children: ReactNode;
}

/**
 * Several sections can stand on the page, each with a link that reads "View all"; the title in the
 * link's label tells them apart for screen readers.
 */
const CommunityHubSection = ({ title, viewAllHref, children }: CommunityHubSectionProps) => (
  <section aria-label={title} className="space-y-2">
    <div className="flex items-center justify-between">
      <h2 className="text-sm font-semibold text-foreground">{title}</h2>
      <LocaleLink to={viewAllHref} aria-label={`View all: ${title}`} className="reach brand-link text-xs">
        View all
      </LocaleLink>
    </div>
    <Card className="divide-y overflow-hidden">{children}</Card>
  </section>
);
