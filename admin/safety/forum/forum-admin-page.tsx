/*
 * Shows staff the newest forum conversations as four tiles over a table, both fed by one query.
 * The tiles are worked out in the browser from the loaded rows, so the limit of newestTopics
 * bounds them too. Each row ends in TopicButtons, whose changes name "forum_topics", one of the
 * names that this query lists under shows.
 */
import { useQuery } from "@tanstack/react-query";
import { Lock, MessagesSquare, Pin } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { dayColumn } from "~/admin/day-column";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { totalOf } from "~/admin/total-of";
import { Badge } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { type ForumTopic, newestTopics } from "./forum-topics";
import { TopicButtons } from "./topic-buttons";

/**
 * These figures cover the loaded topics only. With 45 topics stored, Total Topics says 30, and a
 * pinned topic older than those 30 is not counted under Pinned.
 */
const tiles: Tile<ForumTopic[]>[] = [
  { label: "Total Topics", value: (topics) => topics.length },
  { label: "Pinned", value: (topics) => topics.filter(({ is_pinned }) => is_pinned).length },
  { label: "Locked", value: (topics) => topics.filter(({ is_locked }) => is_locked).length },
  { label: "Total Views", value: (topics) => totalOf(topics, ({ view_count }) => view_count) },
];

/**
 * A topic without a category shows two dashes, and one whose view_count is null shows 0 views.
 */
const columns: Column<ForumTopic>[] = [
  {
    head: "Title",
    // The cell cuts a long title off, so the whole of it is kept in the title attribute.
    cell: ({ title }) => (
      <span title={title} className="block max-w-80 truncate sm:max-xl:max-w-42 font-medium text-foreground">
        {title}
      </span>
    ),
  },
  { head: "Category", cell: ({ forum_categories: category }) => category?.name ?? "--" },
  { head: "Views", isEnd: true, cell: ({ view_count }) => <span className="figure">{grouped(view_count ?? 0)}</span> },
  { head: "Replies", isEnd: true, cell: ({ reply_count }) => <span className="figure">{grouped(reply_count)}</span> },
  {
    head: "Status",
    // A topic that is neither pinned nor locked yields no element and leaves the cell empty; one
    // that is both gets two badges side by side.
    cell: ({ is_pinned, is_locked }) =>
      (is_pinned || is_locked) && (
        <span className="flex gap-1">
          {is_pinned && (
            <Badge variant="medium">
              <Pin aria-hidden className="size-3" />
              Pinned
            </Badge>
          )}
          {is_locked && (
            <Badge variant="destructive">
              <Lock aria-hidden className="size-3" />
              Locked
            </Badge>
          )}
        </span>
      ),
  },
  dayColumn("Date", ({ created_at }) => created_at),
  { head: "Actions", isEnd: true, cell: (topic) => <TopicButtons topic={topic} /> },
];

/** What people talk about in the forum and in the groups' chats. */
export function ForumAdminPage() {
  // The tiles and the table share this one result, so they agree on which topics there are.
  const topics = useQuery(newestTopics);
  return (
    <AdminPage title="Forum Administration" subtitle="Manage forum topics and moderation" icon={MessagesSquare}>
      <FigureTiles query={topics} tiles={tiles} />
      <QueryTable
        title="Recent Topics"
        query={topics}
        columns={columns}
        empty={{ icon: MessagesSquare, title: "No forum topics found" }}
      />
    </AdminPage>
  );
}
