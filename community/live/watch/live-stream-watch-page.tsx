import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, MessageSquare, Radio } from "lucide-react";
import { useRef, useState } from "react";
import { flushSync } from "react-dom";
import { FailedPage } from "~/core/chrome/failed-page";
import { useRealParam } from "~/core/locale/use-real-param";
import { useWayBack } from "~/core/locale/use-way-back";
import { useIsLargeScreen } from "~/core/screen-width";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { StreamWithProvider } from "../live-stream";
import { useViewerCount } from "../use-viewer-count";
import { RecommendedChannels } from "./recommended-channels";
import { StreamChat } from "./stream-chat";
import { StreamDetails } from "./stream-details";
import { StreamPlayer } from "./stream-player";
import { watchedStream } from "./watched-stream";

/** One stream: on air, as its recording, or ended. */
export function LiveStreamWatchPage() {
  const id = useRealParam("id");
  const stream = useQuery(watchedStream(id));
  if (!id) return <NoStream />;
  return (
    <QueryView
      query={stream}
      loading={
        // The player's place: below the title, between the columns of a wide screen.
        <div role="status" aria-label="Loading stream" className="pt-12.25 lg:mr-80 lg:ml-60">
          <h1 className="sr-only">Live Stream</h1>
          <Skeleton className="aspect-video max-h-[75vh] w-full rounded-none" />
        </div>
      }
      failed={
        <div className="p-3 sm:p-4 lg:p-6">
          <h1 className="sr-only">Live Stream</h1>
          <FailedPage title="Failed to load stream" onRetry={stream.refetch} listedAt="/live" />
        </div>
      }
    >
      {/* Another stream gets a new component, so that it starts with its own likes and viewers. */}
      {(stream) => <WatchedStream key={stream.id} stream={stream} />}
    </QueryView>
  );
}

function NoStream() {
  const goBack = useWayBack("/live");
  return (
    <Card className="m-4 flex flex-col items-center gap-4 px-6 py-16 text-center">
      <Radio className="size-8 text-muted-foreground" aria-hidden />
      <h1 className="text-lg font-semibold">Stream not found</h1>
      <Button variant="outline" onClick={goBack}>
        Go Back
      </Button>
    </Card>
  );
}

function WatchedStream({ stream }: { stream: StreamWithProvider }) {
  const goBack = useWayBack("/live");
  const isLarge = useIsLargeScreen();
  const [isChatOpen, setChatOpen] = useState(isLarge); // on smaller screens it would cover the picture
  const viewers = useViewerCount(stream.id, true);
  const page = useRef<HTMLDivElement>(null);

  const showChat = (isOpen: boolean) => {
    flushSync(() => setChatOpen(isOpen));
    // An opened drawer takes the focus by itself.
    if (isOpen && !isLarge) return;
    // The pressed button is hidden now, so the focus goes to the one that undoes the change.
    const buttons = page.current?.querySelectorAll<HTMLElement>(`[aria-label="${isOpen ? "Close" : "Open"} chat"]`);
    [...(buttons ?? [])].at(-1)?.focus();
  };

  return (
    // Wide screens keep both sides in view while the middle scrolls.
    <div ref={page} className="flex flex-col lg:absolute lg:inset-0">
      <div className="flex items-center gap-2 border-b px-3 py-2">
        {/* On narrow screens the frame's header has the same button. */}
        <Button variant="ghost" aria-label="Go back" onClick={goBack} className="max-md:hidden">
          <ArrowLeft aria-hidden />
          Back
        </Button>
        <h1 className="line-clamp-2 min-w-0 flex-1 text-sm leading-snug font-semibold wrap-anywhere">{stream.title}</h1>
        <Button
          variant="outline"
          aria-label={isChatOpen ? "Close chat" : "Open chat"}
          onClick={() => showChat(!isChatOpen)}
          // On a wide screen the open panel has its own button to close it.
          className={cn(isChatOpen && "lg:hidden")}
        >
          <MessageSquare aria-hidden />
          Chat
        </Button>
      </div>
      <div className="flex min-h-0 flex-1">
        {isLarge && <RecommendedChannels />}
        <div className="min-w-0 flex-1 lg:overflow-y-auto">
          <StreamPlayer stream={stream} viewers={viewers} />
          <StreamDetails stream={stream} />
        </div>
        <StreamChat
          isLive={stream.status === "live"}
          isOpen={isChatOpen}
          isBeside={isLarge}
          onClose={() => showChat(false)}
        />
      </div>
    </div>
  );
}
