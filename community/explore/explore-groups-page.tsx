/*
 * Shows the groups from the publicGroups query as a list that is narrowed in the browser while the
 * user types. The typed text filters the entries already read, so a search asks the backend for
 * nothing. The filtered list feeds the count under the title, the list itself and the choice
 * between its empty texts. Pressing a row's button hands the group's id to openGroup, and
 * isOpening tells each row whether its own group is on the way.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, Compass, Users } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { LoadingRows } from "~/community/forum/loading-rows";
import { useOpenGroup } from "~/community/forum/use-open-group";
import { PageBar } from "~/core/chrome/page-bar";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { Button, buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { initialColor } from "~/ui/initials";
import { mentions } from "~/ui/mentions";
import { Page } from "~/ui/page";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { SearchField } from "~/ui/search-field";
import { BroadcastMark, LockMark } from "../group-marks";
import { type ExploreGroupEntry, publicGroups } from "./explore-groups";

/** Every group on Vornacle that the user may see, to be looked through and opened. */
export function ExploreGroupsPage() {
  const { user } = useAuth();
  // Without a user id the query is skipped, so this hook can run before the check for a user
  // further down.
  const groups = useQuery(publicGroups(user?.id));
  const { openGroup, isOpening } = useOpenGroup();
  const [search, setSearch] = useState("");
  const { loading } = useRole();
  const field = useRef<HTMLInputElement>(null);
  // The frame hides the page until the user's roles are known, and a hidden field can't take the focus.
  useEffect(() => {
    // The optional call matters when there is no user: the page then renders nothing and the ref
    // has no field to focus.
    if (!loading) field.current?.focus();
  }, [loading]);
  // This stands below all the hooks, because React needs the same hooks in the same order at every
  // render.
  if (!user) return null;

  // Blanks alone count as no search: "   " becomes "", while "gold " stays as typed. The empty
  // state relies on this to tell "nothing matches" from "there are no groups", and offers the way
  // to the community only in the second case.
  const text = search.trim() ? search : "";
  // Stays undefined until the groups are read, so the page shows no count at first instead of "0
  // groups", and QueryView isn't handed an empty list too early.
  const shown = groups.data?.filter(({ name, description }) => mentions(text, name, description));
  return (
    <>
      <PageBar>
        <div className="mx-auto flex w-full max-w-3xl items-center gap-2 lg:px-6">
          <LocaleLink
            to="/community"
            aria-label="Back to community"
            // On narrow screens the frame's header has the same button.
            className={buttonVariants({ variant: "ghost", size: "icon", className: "max-md:hidden" })}
          >
            <ArrowLeft aria-hidden />
          </LocaleLink>
          <SearchField
            name="Search groups"
            placeholder="Search groups..."
            value={search}
            onChange={setSearch}
            ref={field}
            className="flex-1"
          />
        </div>
      </PageBar>
      <Page
        title="Explore Groups"
        description={shown && counted(shown.length, "group")}
        icon={Compass}
        className="max-w-3xl"
      >
        <QueryView
          query={{ ...groups, data: shown }}
          loading={<LoadingRows label="Loading groups" />}
          failed={{ title: "Couldn't load the groups" }}
          empty={
            <EmptyState
              icon={Users}
              title="No groups found"
              text={text ? `No results for "${search}"` : "Be the first to create a group!"}
              action={
                !text && (
                  <Button asChild variant="outline">
                    <LocaleLink to="/community">Go to Community</LocaleLink>
                  </Button>
                )
              }
            />
          }
        >
          {(entries) => (
            <Card>
              <ul aria-label={counted(entries.length, "discoverable group")} className="divide-y">
                {entries.map((entry) => (
                  <GroupCard
                    key={entry.id}
                    entry={entry}
                    isOpening={isOpening(entry.id)}
                    onOpen={() => void openGroup(entry.id)}
                  />
                ))}
              </ul>
            </Card>
          )}
        </QueryView>
      </Page>
    </>
  );
}

interface GroupCardProps {
  entry: ExploreGroupEntry;
  /**
   * True only for the row whose group is being opened. It disables that button, so a second press
   * can't start the same opening again, and leaves the other rows usable.
   */
  isOpening: boolean;
  onOpen: () => void;
}

/**
 * The portrait's colour is worked out from the name, so a renamed group may change colour. A count
 * of 0 reads "New group", which includes a group without any topic, since its count falls back to
 * 0. The button's label carries the group's name, because a screen reader would otherwise meet a
 * list of buttons that all say "Open".
 */
const GroupCard = ({ entry, isOpening, onOpen }: GroupCardProps) => (
  <li className="flex items-center gap-3 px-3 py-3 sm:px-4">
    <Portrait name={entry.name} picture={entry.picture} className="size-14" color={initialColor(entry.name)} />
    <div className="min-w-0 flex-1">
      <p className="flex items-center gap-1.5 text-sm font-semibold text-foreground">
        <span className="truncate">{entry.name}</span>
        {entry.isBroadcastOnly && <BroadcastMark />}
        {entry.isSubscriberOnly && <LockMark label="Subscribers only" />}
      </p>
      {entry.description && <p className="truncate text-xs text-muted-foreground">{entry.description}</p>}
      <p className="mt-0.5 text-xs text-muted-foreground">
        {entry.messageCount > 0 ? counted(entry.messageCount, "message") : "New group"}
      </p>
    </div>
    <Button variant="outline" size="lg" aria-label={`Open ${entry.name}`} disabled={isOpening} onClick={onOpen}>
      {isOpening ? "..." : "Open"}
    </Button>
  </li>
);
