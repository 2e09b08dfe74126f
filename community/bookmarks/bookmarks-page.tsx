/*
 * Shows a signed-in user's bookmarks in three tabs and keeps the open tab in the address. The
 * queries for threads, messages and signals run at the top, not inside the tabs, so each tab's
 * count can appear before that tab is opened. Threads and messages share one generic list: it
 * takes a query and a function that draws the inside of an item, and adds the link, the removal
 * button and the loading, failed and empty states. Removing deletes the bookmark's row and names
 * the changed table in the mutation's `meta`, by the same table names that the queries in
 * `saved-items.ts` list under `shows`.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, Bookmark, Clock, MessageSquare } from "lucide-react";
import type { ReactNode } from "react";
import { useSearchParams } from "react-router";
import { LoadingRows } from "~/community/forum/loading-rows";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { PageBar } from "~/core/chrome/page-bar";
import { cutText } from "~/core/cut-text";
import { LocaleLink } from "~/core/locale/locale-link";
import { useWayBack } from "~/core/locale/use-way-back";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { savedSignals, trackedSignals } from "~/journal/portfolio/positions";
import { SavedSignalsCard } from "~/journal/portfolio/saved-signals-card";
import { TrackedSignalsCard } from "~/journal/portfolio/tracked-signals-card";
import { useOfCopies } from "~/journal/portfolio/use-of-copies";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { type SavedItem, savedMessages, savedThreads } from "./saved-items";

/**
 * Goes both to `savedRow` and into the mutation's `meta`, so that a failed removal has one
 * wording.
 */
const lost = "The bookmark couldn't be removed";

/**
 * The values that `?tab=` may have, equal to the `value` of each trigger and panel below. Anything
 * else, such as `?tab=likes` or no parameter at all, opens the threads.
 */
const tabs = ["threads", "messages", "signals"];

/**
 * Where each kind of bookmark is stored. The keys also serve as words in the empty state ("No
 * saved threads"), so renaming one changes what users read. `as const` keeps the table names as
 * literal types, which the typed client needs to know the columns.
 */
const tables = { threads: "forum_bookmarks", messages: "forum_post_bookmarks" } as const;

/**
 * Draws nothing while there is no user, so the hooks in `Bookmarks` can count on a real id.
 */
export function BookmarksPage() {
  const { user } = useAuth();
  return user && <Bookmarks userId={user.id} />;
}

/** The conversations, messages and signals that the user has saved, and the signals that they track. */
function Bookmarks({ userId }: { userId: string }) {
  const back = useWayBack("/community");
  const [search, setSearch] = useSearchParams();
  const asked = search.get("tab") ?? "";
  const threads = useQuery(savedThreads(userId));
  const messages = useQuery(savedMessages(userId));
  // Just the data is taken from these two, as they serve the tab's count alone. While they load or
  // after they fail, the tab shows a dash, and the cards inside get nothing but the user's id.
  const saved = useQuery(savedSignals(userId)).data;
  const tracked = useOfCopies(userId, trackedSignals(userId)).data;
  // A signal that is both saved and tracked counts once: saved 5 and 7 with tracked 7 and 9 make
  // 3, not 4. The result stays undefined until both lists are there, so that no half count shows.
  const signals = saved && tracked && new Set([...saved.map((row) => row.signal_id), ...tracked.map(({ id }) => id)]);
  return (
    <>
      <PageBar>
        {/* On narrow screens the frame's header has the same button. */}
        <Button variant="ghost" size="icon" aria-label="Go back" onClick={back} className="max-md:hidden">
          <ArrowLeft aria-hidden />
        </Button>
        <Bookmark className="size-4 text-primary" aria-hidden />
        <h1 className="text-sm font-semibold text-foreground">Bookmarks</h1>
      </PageBar>
      <Tabs
        value={tabs.includes(asked) ? asked : "threads"}
        onValueChange={(tab) => setSearch({ tab }, { replace: true, preventScrollReset: true })}
        className="mx-auto w-full max-w-3xl p-3 sm:p-4 lg:p-6"
      >
        <TabsList aria-label="Bookmark categories" className="grid w-full grid-cols-3">
          <TabsTrigger value="threads">Threads ({threads.data?.length ?? "—"})</TabsTrigger>
          <TabsTrigger value="messages">Messages ({messages.data?.length ?? "—"})</TabsTrigger>
          <TabsTrigger value="signals">Signals ({signals?.size ?? "—"})</TabsTrigger>
        </TabsList>
        <TabsContent value="threads">
          <SavedList kind="threads" name="Bookmarked threads" query={threads}>
            {(thread) => (
              <>
                <span className="block truncate text-sm font-medium text-foreground">{thread.text}</span>
                <Facts savedAt={thread.savedAt}>
                  {thread.categoryName && <span className="truncate">{thread.categoryName} ·</span>}
                  <MessageSquare className="size-3 shrink-0" aria-hidden />
                  <span>
                    <span className="sr-only">Replies: </span>
                    {grouped(thread.replyCount)}
                  </span>
                  <span aria-hidden>·</span>
                </Facts>
              </>
            )}
          </SavedList>
        </TabsContent>
        <TabsContent value="messages">
          <SavedList kind="messages" name="Bookmarked messages" query={messages}>
            {(message) => (
              <>
                <span className="block text-xs font-semibold text-muted-foreground">Message</span>
                <span className="line-clamp-2 text-sm text-foreground">
                  {message.topicId ? cutText(message.text, 200) : "No longer available"}
                </span>
                <Facts savedAt={message.savedAt} />
              </>
            )}
          </SavedList>
        </TabsContent>
        <TabsContent value="signals" className="space-y-3">
          <SavedSignalsCard userId={userId} />
          <TrackedSignalsCard userId={userId} />
        </TabsContent>
      </Tabs>
    </>
  );
}

/**
 * The caller's facts come first and the age of the bookmark last. It is built from spans because
 * it sits inside a link or row whose other parts are inline too.
 */
const Facts = ({ savedAt, children }: { savedAt: string; children?: ReactNode }) => (
  <span className="mt-1 flex items-center gap-1 text-xs text-muted-foreground">
    {children}
    <Clock className="size-3 shrink-0" aria-hidden />
    <span className="shrink-0">{timeAgo(savedAt)}</span>
  </span>
);

/**
 * `name` labels the list for screen readers, while `kind` picks the table and the wording.
 */
interface SavedListProps<Item> {
  kind: keyof typeof tables;
  name: string;
  /**
   * The part of a query's result that the list relies on, so both queries fit whatever their item
   * type.
   */
  query: { data: Item[] | undefined; error: unknown; refetch: () => unknown };
  /**
   * Draws the inside of a row. The result is put within a link when the item has a topic, so it
   * must not hold links or buttons of its own.
   */
  children: (item: Item) => ReactNode;
}

/**
 * The bound lets the list itself read `id`, `topicId` and `text`, while `children` still gets the
 * full item, such as a thread with its `replyCount`.
 */
function SavedList<Item extends SavedItem>({ kind, name, query, children }: SavedListProps<Item>) {
  const table = tables[kind];
  // One mutation serves the whole list, so during a removal the buttons of all its rows are
  // disabled, not just the pressed one.
  const remove = useSingleMutation<string, unknown>({
    mutationKey: ["remove-bookmark", kind],
    // Deletes by the bookmark's own id, not the thread's or message's. A delete that matches no
    // row is no error to the database, so the deleted id is asked back: `maybeSingle` then gives
    // null, and `savedRow` can tell the two cases apart.
    mutationFn: (id) => savedRow(getBackendClient().from(table).delete().eq("id", id).select("id").maybeSingle(), lost),
    meta: { changes: [table], failed: lost },
  });
  // An item without a topic is drawn dimmed and without a link, but keeps its removal button, as
  // the user could not get rid of it otherwise. This concerns messages alone, since `readThreads`
  // leaves out threads whose topic it can't find.
  return (
    <QueryView
      query={query}
      loading={<LoadingRows label="Loading bookmarks" />}
      failed={{ title: "Couldn't load your bookmarks" }}
      empty={
        <EmptyState
          icon={Bookmark}
          title={`No saved ${kind}`}
          text={`Bookmark ${kind} you want to revisit later`}
          action={
            <Button asChild variant="outline">
              <LocaleLink to="/forum">Browse Community</LocaleLink>
            </Button>
          }
        />
      }
    >
      {(items) => (
        <Card>
          <ul aria-label={name} className="divide-y">
            {items.map((item) => (
              <li key={item.id} className="flex items-center gap-2 px-3 py-2.5 sm:px-4">
                {item.topicId ? (
                  <LocaleLink
                    to={`/forum/${item.topicId}`}
                    className="min-w-0 flex-1 rounded-sm outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
                  >
                    {children(item)}
                  </LocaleLink>
                ) : (
                  <div className="min-w-0 flex-1 opacity-60">{children(item)}</div>
                )}
                <SubmitButton
                  type="button"
                  variant="ghost"
                  aria-label={`Remove bookmark: ${kind === "threads" ? item.text : "Message"}`}
                  className="size-10 p-0 [&_svg]:size-4"
                  disabled={remove.isPending}
                  onClick={() => remove.mutate(item.id)}
                >
                  <Bookmark className="fill-current text-primary" aria-hidden />
                </SubmitButton>
              </li>
            ))}
          </ul>
        </Card>
      )}
    </QueryView>
  );
}
