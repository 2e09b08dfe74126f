/*
 * Describes the columns of the posts table, from the title to the row's buttons. `onEdit` is
 * merely handed on to those buttons, so the list has to be built again when that function changes.
 */
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { PostButtons } from "./post-buttons";
import type { BlogPost } from "./post-form";

/**
 * Statuses without an entry, such as "draft", get the look "muted" that the column passes as
 * `otherwise`.
 */
const looks: StatusLooks = {
  published: ["published", "success"],
  approved: ["approved", "default"],
};

export const postColumns = (onEdit: (post: BlogPost) => void): Column<BlogPost>[] => [
  {
    head: "Title",
    cell: ({ title }) => (
      <span title={title} className="line-clamp-1 max-w-md font-medium wrap-anywhere text-foreground">
        {title}
      </span>
    ),
  },
  { head: "Category", cell: ({ category }) => <span className="capitalize">{category || "--"}</span>, from: "lg" },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} otherwise="muted" /> },
  { head: "Views", cell: ({ view_count }) => <span className="figure">{grouped(view_count ?? 0)}</span> },
  {
    head: "Date",
    // A post that has no publication date shows the day it was created.
    cell: ({ published_at, created_at }) => (
      <span className="whitespace-nowrap tabular-nums">{fullDay(published_at ?? created_at)}</span>
    ),
  },
  { head: "Actions", isEnd: true, cell: (post) => <PostButtons post={post} onEdit={onEdit} /> },
];
