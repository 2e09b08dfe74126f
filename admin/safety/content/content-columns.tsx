import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import type { ContentItem } from "./content-items";

const looks: StatusLooks = {
  approved: ["Approved", "success"],
  pending: ["Pending", "warning"],
  removed: ["Removed", "destructive"],
};

export const contentColumns: Column<ContentItem>[] = [
  {
    head: "Content Snippet",
    cell: ({ content }) => (
      <p title={content} className="line-clamp-1 max-w-md wrap-anywhere text-foreground">
        {content}
      </p>
    ),
  },
  { head: "Author", cell: ({ author }) => author },
  { head: "Date Posted", cell: ({ date }) => <span className="tabular-nums">{dateText(date, "yyyy-MM-dd")}</span> },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} /> },
  { head: "Reports", cell: ({ reports }) => <span className="figure">{reports}</span> },
  {
    head: "Actions",
    isEnd: true,
    cell: (item) => <ViewLink item={item} />,
  },
];

/** Posts have no page of their own, but their author has. */
function ViewLink({ item: { id, type, author_id, content } }: { item: ContentItem }) {
  const address = type === "forum_posts" ? (`/forum/${id}` as const) : (`/u/${author_id}` as const);
  return (
    <Button asChild variant="outline" size="sm">
      <LocaleLink to={address} aria-label={`View ${content}`}>
        View
      </LocaleLink>
    </Button>
  );
}
