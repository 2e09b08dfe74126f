/*
 * Merges two queries, the groups and their latest topics, into one list of chats with unread
 * counts. Both must have answered before there are entries; the topic ids found in these then go
 * to the unread counter. Searching filters the entries in the browser, and the create dialog is
 * loaded the first time it is asked for. The hooks come before the check for a user, since their
 * order must not change between renders.
 */
import { useQuery } from "@tanstack/react-query";
import { Bookmark, Compass, MessagesSquare, Plus, Search } from "lucide-react";
import { useState } from "react";
import { late, useLate } from "~/core/late";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { Button, buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { mentions } from "~/ui/mentions";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { ForumChatRow } from "./forum-chat-row";
import { chatEntries, forumCategories, forumTopics } from "./forum-groups";
import { LoadingRows } from "./loading-rows";
import { useGroupUnreadCounts } from "./use-group-unread-counts";

/**
 * The import runs on demand, so the dialog and its form code aren't part of what the page must
 * load to show the list.
 */
const createDialog = late(() => import("./create-forum-group-dialog").then((file) => file.CreateForumGroupDialog));

/** Every group chat that the user may see, the last active first. */
export function ChatsPage() {
  const t = useSafeTranslations("forum");
  const common = useSafeTranslations("common");
  const { user } = useAuth();
  const categories = useQuery(forumCategories(user?.id));
  const topics = useQuery(forumTopics(user?.id));
  // Undefined while either query has no data, which keeps the page in its loading state. Merging
  // the groups alone would show every chat as if it had no conversation yet.
  const entries = categories.data && topics.data ? chatEntries(categories.data, topics.data) : undefined;
  // Returning an empty array from flatMap drops a group without a topic: the topic ids "t1", null,
  // "t2" become "t1", "t2". Before the entries are there, the hook gets an empty list, as it must
  // still be called.
  const counts = useGroupUnreadCounts((entries ?? []).flatMap(({ topicId }) => topicId ?? []));
  // Null means that the search field is closed, and an empty string that it is open with nothing
  // typed. Closing it sets null again, which also drops the text and brings the whole list back.
  const [search, setSearch] = useState<string | null>(null);
  // Does two things: it asks for the dialog's code the first time and opens the dialog once that
  // is there.
  const [isCreating, setCreating] = useState(false);
  // Stays mounted, so that a cancelled name is still there at the next opening.
  const { data: CreateForumGroupDialog } = useLate(createDialog, isCreating);
  if (!user) return null;

  // A search of blanks alone counts as none, so the full list and the saved messages stay in view
  // while the field holds only spaces.
  const text = search?.trim() ? search : "";
  // Gives the two queries the shape of a single one for QueryView. An error in either counts as an
  // error of the whole, the one of the groups first.
  const read = {
    data: entries,
    error: categories.error ?? topics.error,
    // Trying again reads both, whichever of them failed, so that groups and topics come from about
    // the same moment.
    refetch: () => Promise.all([categories.refetch(), topics.refetch()]),
  };
  return (
    <Page
      title={t("communityForum", { defaultValue: "Chats" })}
      icon={MessagesSquare}
      className="max-w-3xl max-lg:pb-24"
      actions={
        <>
          <Button
            variant="ghost"
            aria-label="Search conversations"
            aria-expanded={search !== null}
            className="size-9 p-0 [&_svg]:size-4"
            onClick={() => setSearch(search === null ? "" : null)}
          >
            <Search aria-hidden />
          </Button>
          <LocaleLink
            to="/community/explore"
            aria-label="Explore groups"
            title="Explore groups"
            className={buttonVariants({ variant: "ghost", className: "size-9 p-0 [&_svg]:size-4" })}
          >
            <Compass aria-hidden />
          </LocaleLink>
          <Button
            aria-label="Create new group"
            title="New group"
            className="max-lg:size-9 max-lg:bg-transparent max-lg:p-0 max-lg:text-foreground max-lg:hover:bg-secondary max-lg:[&_svg]:size-4"
            onClick={() => setCreating(true)}
          >
            <Plus aria-hidden />
            <span className="max-lg:hidden">New group</span>
          </Button>
        </>
      }
    >
      {search !== null && (
        <SearchField
          name="Search conversations"
          placeholder={common("search", { defaultValue: "Search" })}
          value={search}
          onChange={setSearch}
          autoFocus
        />
      )}
      <QueryView
        query={read}
        loading={<LoadingRows label="Loading conversations" />}
        isEmpty={(all) => all.length === 0 && !text}
        failed={{ title: "Couldn't load your chats" }}
        empty={
          <EmptyState
            icon={MessagesSquare}
            title={t("noTopics", { defaultValue: "No chats yet" })}
            text={t("beFirst", { defaultValue: "Follow a signal provider or create a group to get started." })}
            action={
              <Button asChild variant="outline">
                <LocaleLink to="/community/groups">{t("newTopic", { defaultValue: "New Group" })}</LocaleLink>
              </Button>
            }
          />
        }
      >
        {(all) => {
          // The name and the preview of the last message are searched, not the older messages,
          // which this page never reads.
          const shown = all.filter(({ name, lastMessage }) => mentions(text, name, lastMessage));
          // Nothing matched. A user without any group who has typed something also lands here,
          // because isEmpty holds only without a search text; "No chats yet" is kept for the
          // unsearched list.
          if (shown.length === 0) return <EmptyState icon={Search} title={`No results for “${search}”`} />;
          return (
            <Card>
              <ul aria-label="Conversations" className="divide-y overflow-hidden rounded-lg">
                {!text && (
                  <li>
                    <SavedMessages
                      title={t("quickLinks", { defaultValue: "Saved Messages" })}
                      line={t("messages", { defaultValue: "Your bookmarked messages" })}
                    />
                  </li>
                )}
                {shown.map((entry) => (
                  <li key={entry.categoryId}>
                    <ForumChatRow entry={entry} unreadCount={counts.get(entry.topicId ?? "") ?? 0} />
                  </li>
                ))}
              </ul>
            </Card>
          );
        }}
      </QueryView>
      <Button
        aria-label="New group"
        className="fixed right-4 bottom-[calc(var(--mobile-nav-height)+1rem)] z-20 size-14 rounded-full shadow-lg shadow-black/25 lg:hidden [&_svg]:size-6"
        onClick={() => setCreating(true)}
      >
        <Plus aria-hidden />
      </Button>
      {CreateForumGroupDialog && <CreateForumGroupDialog open={isCreating} onClose={() => setCreating(false)} />}
    </Page>
  );
}

/**
 * The icon is hidden from screen readers, as the title and the line below it already name the
 * link.
 */
const SavedMessages = ({ title, line }: { title: string; line: string }) => (
  <LocaleLink
    to="/community/bookmarks"
    className="flex items-center gap-3 px-3 py-2.5 outline-hidden transition-colors hover:bg-secondary/60 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset sm:px-4"
  >
    <span aria-hidden className="flex size-11 shrink-0 items-center justify-center rounded-full brand-tint">
      <Bookmark className="size-5" />
    </span>
    <span>
      <span className="block text-sm font-medium text-foreground">{title}</span>
      <span className="block text-xs text-muted-foreground">{line}</span>
    </span>
  </LocaleLink>
);
