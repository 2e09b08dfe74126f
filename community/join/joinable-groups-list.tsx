/*
 * Lists the forum's groups by name, with a search field and a button on each to join or to ask for
 * it. All rows are read at once and filtered in the browser, so typing causes no new request. The
 * filtered rows replace the data of the query before QueryView sees it, which makes a search
 * without matches take the same path as an empty list. Joining is handed to useOpenGroup, which
 * also tells which entry is busy.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, Users } from "lucide-react";
import { useState } from "react";
import { LoadingRows } from "~/community/forum/loading-rows";
import { useOpenGroup } from "~/community/forum/use-open-group";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { useWayBack } from "~/core/locale/use-way-back";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import { initialColor } from "~/ui/initials";
import { mentions } from "~/ui/mentions";
import { Page } from "~/ui/page";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";

/**
 * Reads in ranges until all rows are there. Names may repeat, so the identifier settles their
 * order; without it, two groups of the same name could change places between two ranges, and one
 * would come twice while the other is missed.
 */
const readJoinable = () =>
  allRows((from, to) =>
    getBackendClient()
      .from("forum_categories")
      .select("id, name, description, group_avatar_url, is_subscriber_only, created_at")
      .order("name")
      .order("id")
      .range(from, to),
  );

/**
 * Taken from the query itself, so a change to the selected columns reaches the rows below through
 * the type check.
 */
type JoinableGroupEntry = Awaited<ReturnType<typeof readJoinable>>[number];

/** All groups by name, for somebody who came without an invitation. */
export function JoinableGroupsList() {
  const back = useWayBack("/community");
  const groups = useQuery({
    queryKey: ["joinable-groups"],
    meta: { shows: ["forum_categories"] },
    queryFn: readJoinable,
  });
  // Asked per entry, so only the button of the group being opened is disabled.
  const { openGroup, isOpening } = useOpenGroup();
  const [search, setSearch] = useState("");
  // Spaces alone count as no search: three of them become "", which also picks the words "No
  // groups available" over "No groups match your search". Any other text is passed on as typed.
  const text = search.trim() ? search : "";
  // Stays undefined until the groups have arrived. An empty list in its place would look like a
  // finished read that found nothing.
  const shown = groups.data?.filter(({ name, description }) => mentions(text, name, description));
  return (
    <Page
      title="Join a Group"
      description="Browse available community groups and join the conversation"
      icon={Users}
      className="max-w-3xl"
      actions={
        // On narrow screens the frame's header has the same button.
        <Button variant="outline" aria-label="Go back" onClick={back} className="max-md:hidden">
          <ArrowLeft aria-hidden />
          Back
        </Button>
      }
    >
      <SearchField name="Search groups to join" placeholder="Search groups..." value={search} onChange={setSearch} />
      <QueryView
        query={{ ...groups, data: shown }}
        loading={<LoadingRows label="Loading groups" />}
        failed={{ title: "Couldn't load the groups" }}
        empty={
          <EmptyState
            icon={Users}
            title={text ? "No groups match your search" : "No groups available"}
            text={text ? "Try a different search term" : "Check back later for new groups"}
          />
        }
      >
        {(entries) => (
          <Card>
            <ul aria-label={counted(entries.length, "group")} className="divide-y">
              {entries.map((entry) => (
                <JoinableGroup
                  key={entry.id}
                  entry={entry}
                  isJoining={isOpening(entry.id)}
                  onJoin={() => void openGroup(entry.id)}
                />
              ))}
            </ul>
          </Card>
        )}
      </QueryView>
    </Page>
  );
}

interface JoinableGroupProps {
  entry: JoinableGroupEntry;
  /**
   * Disables the button and puts "..." in place of its word.
   */
  isJoining: boolean;
  onJoin: () => void;
}

function JoinableGroup({ entry, isJoining, onJoin }: JoinableGroupProps) {
  // The first is the short word on the button, the second begins its label for screen readers. A
  // private group called Gold shows "Request" and is read as "Request to join Gold"; a public one
  // gives "Join" and "Join Gold". The label stays the same while the button shows "...".
  const [word, name] = entry.is_subscriber_only ? ["Request", "Request to join"] : ["Join", "Join"];
  return (
    <li className="flex items-center gap-3 px-3 py-3 sm:px-4">
      <Portrait
        name={entry.name}
        picture={entry.group_avatar_url}
        className="size-11"
        color={initialColor(entry.name)}
      />
      <div className="min-w-0 flex-1">
        <p className="flex items-center gap-2 text-sm font-semibold text-foreground">
          <span className="truncate">{entry.name}</span>
          <Badge variant="outline">{entry.is_subscriber_only ? "Private" : "Public"}</Badge>
        </p>
        {entry.description && <p className="truncate text-xs text-muted-foreground">{entry.description}</p>}
        <p className="mt-0.5 text-xs text-muted-foreground">Created {timeAgo(entry.created_at)}</p>
      </div>
      <Button variant="outline" size="lg" aria-label={`${name} ${entry.name}`} disabled={isJoining} onClick={onJoin}>
        {isJoining ? "..." : word}
      </Button>
    </li>
  );
}
