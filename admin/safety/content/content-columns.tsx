/*
 * Defines the columns of the content table, which the page uses for the loaded rows and for the
 * loading state alike. The last column links to the public page of the item.
 */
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
    // The cell is cut to one line, so the title holds the whole snippet.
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

/** The page that shows an item. Posts have none of their own, and are found on their provider's page. */
function addressOf({ id, type, author_id, provider_id }: ContentItem) {
  if (type === "forum_posts") return `/forum/${id}` as const;
  // Profiles carry no provider, so they lead to the user's page, as do posts whose author has no
  // active provider.
  return provider_id ? (`/p/${provider_id}` as const) : (`/u/${author_id}` as const);
}

/**
 * The label adds the content, because a screen reader would otherwise read the same "View" in
 * every row.
 */
function ViewLink({ item }: { item: ContentItem }) {
  return (
    <Button asChild variant="outline" size="sm">
      <LocaleLink to={addressOf(item)} aria-label={`View ${item.content}`}>
        View
      </LocaleLink>
    </Button>
  );
}
