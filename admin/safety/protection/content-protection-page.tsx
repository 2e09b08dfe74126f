/*
 * Lists recorded content protection events, with totals by type and the users who stand out. A
 * single query supplies everything: the tiles, the offenders and the table draw on the same loaded
 * rows. The page only reads; to act on a user, its links lead to that user's admin page.
 */
import { useQuery } from "@tanstack/react-query";
import { EyeOff, ShieldEllipsis } from "lucide-react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { newestRows } from "~/admin/newest-rows";
import { shortId, userPath } from "~/admin/people-of";
import { QueryTable } from "~/admin/query-table";
import { tally } from "~/admin/tally";
import type { Tables } from "~/core/backend/database.gen";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { titleCase } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import { topProtectionOffenders } from "./top-protection-offenders";

type ContentProtectionEvent = Tables<"content_protection_events">;

/** Only the newest events. All figures of the page are about them. */
const protectionEvents = newestRows("content_protection_events", ["admin-content-protection"], 50);

/**
 * Type and page are put into title case for reading, and a missing page shows as two dashes.
 */
const columns: Column<ContentProtectionEvent>[] = [
  { head: "Event Type", cell: ({ event_type }) => <span className="text-foreground">{titleCase(event_type)}</span> },
  {
    head: "User",
    // An event may lack a user. There is no page to link to then, so dashes take the place of the
    // link.
    cell: ({ user_id }) =>
      user_id ? (
        <Link to={userPath(user_id)} title="Review user in admin" className="reach font-mono hover:underline">
          {shortId(user_id)}
        </Link>
      ) : (
        "--"
      ),
  },
  { head: "Page", cell: ({ page_type }) => (page_type ? titleCase(page_type) : "--") },
  { head: "Date", cell: ({ created_at }) => dateText(created_at, "MMM d, yyyy HH:mm") },
];

/** Who tried to take pictures of what only members may see. */
export function ContentProtectionPage() {
  // Also passed on to the table, which is rendered only after the rows have come, so its empty
  // text stands for an empty result and not for loading.
  const events = useQuery(protectionEvents);
  return (
    <AdminPage
      title="Content Protection"
      subtitle="Monitor screenshot/recording attempts and flagged users"
      icon={ShieldEllipsis}
    >
      <QueryView query={events} loading={<PageSpinner />}>
        {(rows) => (
          <>
            {rows.length > 0 && (
              <FigureRow>
                {tally(rows.map(({ event_type }) => event_type)).map(([type, count]) => (
                  <FigureTile key={type} label={titleCase(type)} value={count} />
                ))}
              </FigureRow>
            )}
            <TopOffenders events={rows} />
            <QueryTable
              title={`Protection Events (${rows.length})`}
              name="Protection events"
              query={events}
              columns={columns}
              empty={{
                icon: EyeOff,
                title: "No protection events recorded",
                text: "Nothing is watched by itself: no page notices yet when somebody copies or records it.",
              }}
            />
          </>
        )}
      </QueryView>
    </AdminPage>
  );
}

/**
 * Gives `false` for an empty list, which React renders as nothing, so neither heading nor frame
 * appears. The rows are keyed by user id, so the list must name a user only once.
 */
function TopOffenders({ events }: { events: ContentProtectionEvent[] }) {
  // Pairs of user id and number of events, worked out from the loaded rows: a user whose events
  // are all older than these is absent.
  const offenders = topProtectionOffenders(events);
  return (
    offenders.length > 0 && (
      <TableCard title={`Top offenders (${offenders.length})`}>
        <ul className="divide-y border-t">
          {offenders.map(([id, count]) => (
            <li key={id} className="flex flex-wrap items-center gap-x-4 gap-y-1 px-3 py-2 text-xs">
              <span className="font-mono text-foreground">{id.slice(0, 12)}…</span>
              <span className="text-muted-foreground">{grouped(count)} events</span>
              <Button asChild variant="outline" size="sm" className="ml-auto">
                <Link to={userPath(id)}>Review user</Link>
              </Button>
            </li>
          ))}
        </ul>
      </TableCard>
    )
  );
}
