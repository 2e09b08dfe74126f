/*
 * Fills the video area of a stream with one of four views: a live placeholder, the recording, a
 * notice that the stream hasn't begun, or one that it has ended. The choice depends only on the
 * stream's status and on whether it has a recording. The live view shows no picture yet, just the
 * time elapsed and the number of people watching.
 */
import { CalendarDays, CircleOff, Clock, type LucideIcon, Radio, Users } from "lucide-react";
import type { ReactNode } from "react";
import { formatElapsed, useElapsedSeconds } from "../elapsed";
import { LiveBadge, PictureBadge } from "../live-badge";
import type { LiveStream } from "../live-stream";
import { streamTime } from "../stream-time";

/**
 * The order of the checks matters. A live stream shows the placeholder even if it already has a
 * recording, and a recording wins over the notice for "idle". Whatever is neither live nor idle
 * and has no recording counts as ended. `viewers` is passed separately from the stream, whose own
 * `viewer_count` is shown elsewhere as a total.
 */
export function StreamPlayer({ stream, viewers }: { stream: LiveStream; viewers: number }) {
  const { status, recording_url, scheduled_at, ended_at } = stream;
  return (
    <div className="dark relative flex aspect-video max-h-[75vh] w-full items-center justify-center bg-black text-center text-white">
      {status === "live" ? (
        <OnAir startedAt={stream.started_at} viewers={viewers} />
      ) : recording_url ? (
        // biome-ignore lint/a11y/useMediaCaption: nobody has written any for a recording
        <video controls preload="metadata" src={recording_url} className="size-full">
          Your browser does not support the video tag.
        </video>
      ) : status === "idle" ? (
        <Nothing icon={CalendarDays} title="This stream hasn't started yet">
          {scheduled_at && `Scheduled for ${streamTime(scheduled_at)}`}
        </Nothing>
      ) : (
        <Nothing icon={CircleOff} title="This stream has ended">
          {ended_at && <span className="block">Ended {streamTime(ended_at)}</span>}
          No recording available
        </Nothing>
      )}
    </div>
  );
}

function OnAir({ startedAt, viewers }: { startedAt: string | null; viewers: number }) {
  // Called here and not in the player, so that time is counted only while the live view is
  // mounted. The start may be null.
  const elapsed = useElapsedSeconds(startedAt);
  return (
    <>
      <div className="flex size-full flex-col items-center justify-center gap-1 bg-linear-to-br from-primary/15 to-accent/30 px-4 pt-10 pb-4 text-center sm:p-10">
        <Radio aria-hidden className="mb-2 size-10 shrink-0 animate-pulse text-primary sm:size-12" />
        <p className="text-sm font-semibold sm:text-base">Connecting to live stream...</p>
        <p className="text-xs text-white/75">WebRTC peer-to-peer streaming in progress (soon)</p>
        <p className="text-xs text-white/75">Until then only the recording can be watched, after the stream</p>
      </div>
      <div className="absolute inset-x-3 top-3 flex items-center gap-2">
        <LiveBadge />
        <PictureBadge>
          <Clock aria-hidden />
          <span className="figure">{formatElapsed(elapsed)}</span>
        </PictureBadge>
        <PictureBadge className="ml-auto">
          <Users aria-hidden />
          {viewers} watching
        </PictureBadge>
      </div>
    </>
  );
}

interface NothingProps {
  icon: LucideIcon;
  title: string;
  /**
   * May be empty: without a scheduled time the notice for "idle" is only its title above an empty
   * paragraph.
   */
  children: ReactNode;
}

const Nothing = ({ icon: Icon, title, children }: NothingProps) => (
  <div className="flex flex-col items-center gap-1 p-6">
    <Icon aria-hidden className="mb-2 size-10 text-white/60" />
    <p className="text-sm font-semibold sm:text-base">{title}</p>
    <p className="text-xs leading-relaxed text-white/75">{children}</p>
  </div>
);
