/*
 * Lists the user's groups and channels and filters them in the browser. One query supplies the
 * rows; the search text and the chosen filter only narrow what is drawn from them, so neither is
 * part of a request. A button in the header and one in the empty state both set isCreating, which
 * brings in the dialog for a new group.
 */
import { Plus, Users } from "lucide-react";
import { useState } from "react";
import { usePresenceHeartbeat } from "~/community/presence/use-presence-heartbeat";
import { late, useLate } from "~/core/late";
import { useAuth } from "~/core/session/use-auth";
import { withUnread } from "~/core/unread";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { ChoiceBar } from "~/ui/choice-bar";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { mentions } from "~/ui/mentions";
import { Page } from "~/ui/page";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import type { ChatGroupSummary } from "../chat-groups";
import { useChatGroups } from "../use-chat-groups";
import { GroupListRow } from "./group-list-row";

const createGroupDialog = late(() => import("./create-group-dialog").then((file) => file.CreateGroupDialog));

/**
 * The keys double as the type of the filter state and the values of the choice bar, so a new
 * filter also needs its condition in isShown.
 */
const filters = { all: "All", channels: "Channels" };

/**
 * Counts the rows before search and filter. With no rows, which is also what the page passes when
 * there is no data after a failed read, a general line stands in.
 */
const summary = (rows: ChatGroupSummary[]): string =>
  rows.length === 0 ? "Trading groups, broadcast channels" : withUnread(counted(rows.length, "group"), rows);

/** The user's groups and channels, and the way to a new one. */
export function GroupsPage() {
  const { user } = useAuth();
  usePresenceHeartbeat();
  const groups = useChatGroups();
  const [search, setSearch] = useState("");
  const [filter, setFilter] = useState<keyof typeof filters>("all");
  const [isCreating, setCreating] = useState(false);
  // The dialog's code comes from a dynamic import, so it may not be there right after the click.
  // The dialog is drawn when the component has arrived and isCreating is set; testing isCreating
  // as well is what takes it away on closing.
  const { data: CreateGroupDialog } = useLate(createGroupDialog, isCreating);
  if (!user) return null;

  const text = search.trim();
  // Both conditions must hold: with "channels" chosen, a group of another type is left out even if
  // its name matches the search.
  const isShown = ({ name, type }: ChatGroupSummary) =>
    (filter === "all" || type === "broadcast") && mentions(text, name);
  return (
    <Page
      title="Groups & Channels"
      description={groups.isLoading ? "Loading…" : summary(groups.data ?? [])}
      icon={Users}
      className="max-w-3xl"
      actions={
        <Button aria-label="New group: create group" onClick={() => setCreating(true)}>
          <Plus aria-hidden />
          New group
        </Button>
      }
    >
      <div className="flex flex-wrap gap-2">
        <ChoiceBar
          name="Groups"
          value={filter}
          onChange={setFilter}
          options={Object.entries(filters) as [keyof typeof filters, string][]}
        />
        <SearchField
          name="Search groups"
          placeholder="Search groups…"
          value={search}
          onChange={setSearch}
          className="min-w-48 flex-1"
        />
      </div>
      <QueryView
        query={groups}
        loading={<PageSpinner label="Loading groups" />}
        failed={{ title: "Couldn't load your groups" }}
        empty={<GroupsEmptyState onCreate={() => setCreating(true)} />}
      >
        {(rows) => {
          const shown = rows.filter(isShown);
          // Tells a search or filter that matches nothing from having no groups at all, which has
          // its own empty state with a way to create one.
          if (shown.length === 0) {
            return <EmptyState title="No groups match." />;
          }
          return (
            <Card className="divide-y overflow-hidden">
              {shown.map((row) => (
                <GroupListRow key={row.groupId} row={row} myId={user.id} />
              ))}
            </Card>
          );
        }}
      </QueryView>
      {CreateGroupDialog && isCreating && <CreateGroupDialog open onClose={() => setCreating(false)} />}
    </Page>
  );
}

const GroupsEmptyState = ({ onCreate }: { onCreate: () => void }) => (
  <EmptyState
    icon={Users}
    title="No groups yet"
    text="Create a group to chat with multiple traders, or join one via invite link. Provider broadcast channels you subscribe to will also appear here."
    action={
      <Button variant="outline" onClick={onCreate}>
        Create a group
      </Button>
    }
  />
);
