/*
 * Shows streams in three groups, live, upcoming and recorded, with tabs that narrow the page to
 * one of them. Each group has its own query, but only the live one shows that it is loading or has
 * failed; the other two simply stay away until they have something. The chosen tab and the state
 * of the live query together decide which sections are drawn. The first live stream gets a large
 * card and the rest go into a grid.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarDays, type LucideIcon, Play, Radio, Video, Wifi } from "lucide-react";
import { type ReactNode, useState } from "react";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { Page } from "~/ui/page";
import { PulsingDot } from "~/ui/pulsing-dot";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { onAirStyle, PictureBadge } from "../live-badge";
import type { StreamWithProvider } from "../live-stream";
import { FeaturedStreamCard, StreamCard } from "./stream-card";
import { liveStreams, recordedStreams, upcomingStreams } from "./streams";

/** What is on air, what comes next, and what can be watched again. */
export function LiveStreamsPage() {
  // Kept as a whole query, since the page needs its pending and failed states. A failure ends the
  // pending state too, so under "All" the other sections then appear below the error.
  const live = useQuery(liveStreams);
  // An empty list stands for loading, failure and no streams alike. In all three cases the section
  // is left out, and under its own tab the panel stays blank.
  const { data: upcoming = [] } = useQuery(upcomingStreams);
  const { data: recorded = [] } = useQuery(recordedStreams);
  // The same value selects the tab and names the single TabsContent, so one panel serves all four
  // tabs and `shows` picks what goes into it.
  const [filter, setFilter] = useState("all");
  // Counts 0 while loading and after a failure without data, which hides both the badge in the
  // header and the number on the tab.
  const onAir = live.data?.length ?? 0;
  // A count of 0 isn't drawn, so "All" has no number. The values other than "all" must match the
  // names given to `shows`, or their tab would stay blank.
  const filters = [
    { value: "all", name: "All", count: 0 },
    { value: "live", name: "Live", count: onAir },
    { value: "upcoming", name: "Scheduled", count: upcoming.length },
    { value: "vods", name: "VODs", count: recorded.length },
  ];
  // The streams on air stand above the others, which would be pushed down if they were shown first.
  const shows = (group: string) => (filter === "all" ? group === "live" || !live.isPending : filter === group);

  return (
    <Tabs value={filter} onValueChange={setFilter}>
      <Page
        title="Live Streams"
        description="Watch traders stream live"
        icon={Video}
        actions={
          onAir > 0 && (
            <PictureBadge className={onAirStyle}>
              <Wifi aria-hidden />
              {onAir} Live
            </PictureBadge>
          )
        }
      >
        <TabsList aria-label="Filter streams by status" className="sm:self-start">
          {filters.map(({ value, name, count }) => (
            <TabsTrigger key={value} value={value}>
              {name}
              {count > 0 && <span className="figure opacity-70">{count}</span>}
            </TabsTrigger>
          ))}
        </TabsList>
        <TabsContent value={filter} className="mt-0 flex flex-col gap-6">
          {shows("live") && (
            <QueryView
              query={live}
              loading={<LoadingStreams />}
              failed={{ title: "Couldn't load live streams" }}
              empty={
                <LiveChannels count={0}>
                  <EmptyState
                    icon={Radio}
                    title="No live streams right now"
                    text="Check back later or follow channels to get notified (soon)"
                  />
                </LiveChannels>
              }
            >
              {([featured, ...others]) => (
                <>
                  {featured && <FeaturedStreamCard stream={featured} />}
                  <LiveChannels count={onAir}>
                    <Grid label="live channel" type="live" streams={others} />
                  </LiveChannels>
                </>
              )}
            </QueryView>
          )}
          {shows("upcoming") && upcoming.length > 0 && (
            <Section title="Upcoming Streams" mark={<Mark icon={CalendarDays} />} count={upcoming.length}>
              <Grid label="upcoming stream" type="upcoming" streams={upcoming} />
            </Section>
          )}
          {shows("vods") && recorded.length > 0 && (
            <Section title="Past Broadcasts" mark={<Mark icon={Play} />} count={recorded.length}>
              <Grid label="past broadcast" type="vod" streams={recorded} />
            </Section>
          )}
        </TabsContent>
      </Page>
    </Tabs>
  );
}

/** As high as the large card that will stand there. */
const LoadingStreams = () => (
  <Skeleton role="status" aria-label="Loading live streams" className="rounded-lg">
    <div className="aspect-video max-h-80 w-full" />
    <div className="h-24" />
  </Skeleton>
);

/**
 * The heading around the live streams, with or without any. The count includes the featured
 * stream: with five on air it says five channels while the grid below holds four. A count of 0
 * becomes false, because Section would otherwise print the 0.
 */
const LiveChannels = ({ count, children }: { count: number; children: ReactNode }) => (
  <Section
    title="Live Channels"
    mark={<PulsingDot className="bg-destructive" />}
    count={count > 0 && counted(count, "channel")}
  >
    {children}
  </Section>
);

const Mark = ({ icon: Icon }: { icon: LucideIcon }) => <Icon aria-hidden className="size-4 text-muted-foreground" />;

interface SectionProps {
  title: string;
  mark: ReactNode;
  /**
   * A number or finished text; false leaves it out.
   */
  count: ReactNode;
  children: ReactNode;
}

/**
 * React draws a bare 0 that comes out of `&&`, so a caller has to pass false instead. The upcoming
 * and past sections pass plain lengths, which is fine because they are drawn only when their list
 * has entries.
 */
const Section = ({ title, mark, count, children }: SectionProps) => (
  <section aria-label={title}>
    <div className="mb-2 flex items-center gap-2">
      {mark}
      <h2 className="text-sm font-semibold">{title}</h2>
      {count && <span className="text-xs text-muted-foreground">{count}</span>}
    </div>
    {children}
  </section>
);

interface GridProps {
  /**
   * One item in the singular, such as "past broadcast"; it is counted with the number of streams
   * to name the list for screen readers.
   */
  label: string;
  /**
   * Handed on to each card; the grid itself looks the same for all three.
   */
  type: "live" | "upcoming" | "vod";
  streams: StreamWithProvider[];
}

/**
 * Has no empty state of its own. With a single stream on air, that one is featured and this list
 * is drawn without entries.
 */
const Grid = ({ label, type, streams }: GridProps) => (
  <ul
    aria-label={counted(streams.length, label)}
    className="grid grid-cols-1 gap-3 sm:grid-cols-2 lg:grid-cols-3 xl:grid-cols-4"
  >
    {streams.map((stream) => (
      <li key={stream.id}>
        <StreamCard stream={stream} type={type} />
      </li>
    ))}
  </ul>
);
