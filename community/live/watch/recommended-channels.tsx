/*
 * Fills a side column with the streams of the recommendedStreams query, in the order in which they
 * arrive. QueryView chooses between the skeleton, the failure, the empty text and the rows, and
 * the link to all streams comes only with the rows. Pressing a row changes the route to that
 * stream's page.
 */
import { useQuery } from "@tanstack/react-query";
import { ChevronRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Button } from "~/ui/button";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { StreamWithProvider } from "../live-stream";
import { formatViewerCount } from "./format-viewer-count";
import { recommendedStreams } from "./watched-stream";

/** What else is on air, the most watched first. */
export function RecommendedChannels() {
  // The useQuery call stands inside the JSX but runs on each render, as hooks must. The watch page
  // mounts this column only on large screens, so smaller ones don't start the query from here.
  return (
    <aside aria-label="Live channels sidebar" className="w-60 shrink-0 overflow-y-auto border-r p-2">
      <h2 className="flex items-center justify-between px-2 py-1.5 text-xs font-semibold">
        Recommended Channels
        <ChevronRight aria-hidden className="size-3.5 text-muted-foreground" />
      </h2>
      <QueryView
        query={useQuery(recommendedStreams)}
        loading={<Skeleton className="m-2 h-24" />}
        failed={{ title: "Couldn't load live channels", className: "m-2 p-4" }}
        empty={<p className="px-2 py-4 text-xs text-muted-foreground">No live streams</p>}
      >
        {(streams) => (
          <>
            {streams.map((stream) => (
              <Channel key={stream.id} stream={stream} />
            ))}
            <Button asChild variant="ghost" className="mt-1 w-full">
              <LocaleLink to="/live">Show More</LocaleLink>
            </Button>
          </>
        )}
      </QueryView>
    </aside>
  );
}

/**
 * The providers field holds a single provider, hence its new name here. Screen readers get one
 * sentence from the hidden first span; the portrait, name and count are aria-hidden, or they would
 * be read a second time in fragments.
 */
function Channel({ stream: { id, title, viewer_count, providers: provider } }: { stream: StreamWithProvider }) {
  const { push } = useLocaleRouter();
  // The number is the viewer_count that came with the query, not the live presence count that the
  // player gets. It changes only when the query brings new data.
  return (
    <button
      type="button"
      title={title}
      onClick={() => push(`/live/${id}`)}
      className="flex w-full items-center gap-2 rounded-sm p-2 text-left text-xs transition-colors hover:bg-secondary"
    >
      <span className="sr-only">
        Watch {provider.name}'s stream: {title}
      </span>
      <span aria-hidden className="relative">
        <Portrait name={provider.name} picture={provider.avatar_url} className="size-8" />
        <span className="absolute right-0 bottom-0 size-2.5 rounded-full border-2 border-background bg-destructive" />
      </span>
      <span aria-hidden className="min-w-0 flex-1">
        <span className="block truncate font-semibold">{provider.name}</span>
        <span className="text-muted-foreground">Trading</span>
      </span>
      <span aria-hidden className="flex items-center gap-1 text-muted-foreground">
        <span className="size-1.5 rounded-full bg-destructive" />
        <span className="figure">{formatViewerCount(viewer_count)}</span>
      </span>
    </button>
  );
}
