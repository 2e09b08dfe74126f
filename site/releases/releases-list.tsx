/*
 * Shows the release history: `ReleasesList` requests the feed, and `QueryView` receives the texts
 * for loading, failure and an empty list along with the function that draws the cards. The feed's
 * order matters, since the first entry alone is treated as the newest. Notes appear as plain text
 * until the Markdown code has arrived.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { Download, Tag } from "lucide-react";
import { Suspense } from "react";
import { latePart } from "~/core/late-part";
import { publicAddress, usePublicAddress } from "~/core/public-address";
import { Badge } from "~/ui/badge";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";

/** One build as the site's host publishes it, newest first. */
interface Release {
  name: string;
  /**
   * Serves as the React key, so it must be unique within the feed, and appears on the install
   * button.
   */
  tag: string;
  prerelease: boolean;
  /**
   * Without a date, or with one that can't be parsed, the card simply leaves it out.
   */
  publishedAt?: string | null;
  /** Markdown. */
  notes?: string | null;
}

/** Fetched after the page, since the code that draws Markdown is larger than the page itself. */
const Notes = latePart(() => import("~/account/support/assistant-markdown").then((file) => file.AssistantMarkdown));

/** The host writes a new feed with each build, so nothing of it is cached. */
const releaseFeed = queryOptions({
  queryKey: ["releases"],
  meta: { shows: [] },
  gcTime: 0,
  retry: false,
  queryFn: async (): Promise<Release[]> => {
    // `gcTime` concerns only the query's own cache; `no-store` keeps the browser from answering
    // with a stored feed.
    const reply = await fetch(publicAddress("/api/download/releases.json"), { cache: "no-store" });
    // `fetch` rejects only when the request itself fails, so a 404 or 500 has to be turned into an
    // error here.
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
    const feed: { releases?: Release[] | null } | null = await reply.json();
    // A feed of `null` or without releases counts as empty, not as failed. The query function also
    // mustn't return undefined, which the library treats as an error.
    return feed?.releases ?? [];
  },
});

export function ReleasesList() {
  const feed = useQuery(releaseFeed);
  return (
    <QueryView
      query={feed}
      loading={
        <p role="status" className="flex min-h-40 items-center justify-center gap-3 text-sm text-muted-foreground">
          <Spinner className="size-5" />
          Loading release history…
        </p>
      }
      failed={{
        title: "Couldn't load release history",
        description: `The newest build is still available on the download page. (${feed.error?.message || "Failed to load"})`,
      }}
      empty={<EmptyState icon={Tag} title="No releases yet." />}
    >
      {(releases) => (
        <ol className="flex flex-col gap-4">
          {releases.map((release, index) => (
            <ReleaseCard key={release.tag} release={release} isNewest={index === 0} />
          ))}
        </ol>
      )}
    </QueryView>
  );
}

/**
 * `isNewest` comes from the position, not from dates. A pre-release in first place gets the
 * install button but not the "Latest" badge.
 */
function ReleaseCard({ release, isNewest }: { release: Release; isNewest: boolean }) {
  const { name, tag, prerelease, publishedAt, notes } = release;
  // The address names no version, which is why older cards have no button. As a hook it has to run
  // for every card, even where the result isn't used.
  const packageAddress = usePublicAddress("/api/download/android.apk");
  return (
    <li>
      <Card className="flex flex-col items-start gap-4 p-5">
        <div className="flex w-full flex-wrap items-center gap-x-2.5 gap-y-1">
          <Tag aria-hidden className="size-4 text-primary" />
          <h2 className="text-base font-semibold wrap-anywhere">{name}</h2>
          {isNewest && !prerelease && <Badge variant="success">Latest</Badge>}
          {prerelease && <Badge variant="warning">Pre-release</Badge>}
          {publishedAt && !Number.isNaN(Date.parse(publishedAt)) && (
            <time dateTime={publishedAt} className="ml-auto text-xs text-muted-foreground">
              {fullDay(publishedAt)}
            </time>
          )}
        </div>
        {notes && (
          <div className="text-sm leading-relaxed text-muted-foreground">
            <Suspense fallback={<p className="whitespace-pre-line">{notes}</p>}>
              <Notes>{notes}</Notes>
            </Suspense>
          </div>
        )}
        {isNewest && (
          <a href={packageAddress} download="vornacle.apk" className={buttonVariants({ size: "xl" })}>
            <Download aria-hidden />
            Install {tag}
          </a>
        )}
      </Card>
    </li>
  );
}
