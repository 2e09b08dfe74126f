/*
 * Draws one broadcast as a card whose whole surface links to its page under `/live/`. Both
 * exported cards fill the same frame and differ in size, badge and what stands in for a missing
 * thumbnail; the frame takes the rest from the stream and the provider joined to it. The small
 * card picks its badge by the `type` that its caller passes, not by the stream's own status, so
 * the caller has to keep the two in step.
 */
import { CalendarDays, Eye, Play, Radio, Video } from "lucide-react";
import type { ReactNode } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { grouped } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { VerifiedBadge } from "~/ui/verified-mark";
import { LiveBadge, PictureBadge } from "../live-badge";
import type { StreamWithProvider } from "../live-stream";

interface CardFrameProps {
  stream: StreamWithProvider;
  /**
   * Changes the heading level, the spacing, the text and the portrait, but not the shape of the
   * picture.
   */
  isLarge?: boolean;
  /** Stands for a missing picture. */
  placeholder: ReactNode;
  badge: ReactNode;
}

/**
 * The link's `after:absolute after:inset-0` layer stretches to the nearest positioned ancestor,
 * which is the `relative` Card. If the title or the text block became positioned as well, only
 * that part could be pressed. A viewer count of 0 is left out altogether, so a stream nobody has
 * watched shows no number.
 */
const CardFrame = ({ stream, isLarge = false, placeholder, badge }: CardFrameProps) => {
  // The large card stands right under the page's title, the others under one of their section.
  const Title = isLarge ? "h2" : "h3";
  return (
    <Card className="relative h-full overflow-hidden transition-colors hover:border-primary/40">
      {/* `max-h-80`: the picture of the large card would otherwise fill a wide screen by itself. */}
      <div className="relative flex aspect-video max-h-80 w-full items-center justify-center bg-secondary text-muted-foreground">
        {stream.thumbnail_url ? (
          <img src={stream.thumbnail_url} alt="" loading="lazy" className="size-full object-cover" />
        ) : (
          placeholder
        )}
        <span className="absolute top-2 left-2 flex">{badge}</span>
        {stream.viewer_count > 0 && (
          <PictureBadge className="absolute right-2 bottom-2">
            <Eye role="img" aria-label="Viewers" />
            <span className="figure">{grouped(stream.viewer_count)}</span>
          </PictureBadge>
        )}
      </div>
      <div className={cn("flex flex-col gap-2 p-3", isLarge && "sm:p-4")}>
        <Title className={cn("line-clamp-2 font-semibold wrap-anywhere", isLarge ? "text-lg leading-snug" : "text-sm")}>
          {/* The whole card can be pressed. */}
          <LocaleLink
            to={`/live/${stream.id}`}
            className="outline-hidden after:absolute after:inset-0 after:rounded-lg after:ring-ring after:ring-inset focus-visible:after:ring-2"
          >
            {stream.title}
          </LocaleLink>
        </Title>
        <p className={cn("flex items-center gap-2 text-muted-foreground", isLarge ? "text-sm" : "text-xs")}>
          <Portrait
            name={stream.providers.name}
            picture={stream.providers.avatar_url}
            className={isLarge ? "size-8" : "size-5"}
            color={initialColor(stream.providers.name)}
          />
          <span className="truncate">{stream.providers.name}</span>
          {stream.providers.is_verified && <VerifiedBadge />}
        </p>
      </div>
    </Card>
  );
};

/**
 * The badge says LIVE whatever the stream's status is, so only a stream that is on air belongs
 * here.
 */
export const FeaturedStreamCard = ({ stream }: { stream: StreamWithProvider }) => (
  <CardFrame
    stream={stream}
    isLarge
    badge={<LiveBadge />}
    placeholder={
      <div className="flex size-full items-center justify-center bg-linear-to-br from-primary/25 to-accent/30">
        <Radio aria-hidden className="size-12 animate-pulse text-primary" />
      </div>
    }
  />
);

interface StreamCardProps {
  stream: StreamWithProvider;
  type: "live" | "upcoming" | "vod";
}

/**
 * `badges` is declared further down, which works because it is read when a card is drawn, after
 * the whole module has run.
 */
export const StreamCard = ({ stream, type }: StreamCardProps) => (
  <CardFrame
    stream={stream}
    placeholder={<Video aria-hidden className="size-8 opacity-40" />}
    badge={badges[type](stream)}
  />
);

/**
 * The `Record` makes the compiler ask for an entry whenever a type is added. The entries are
 * functions because a badge may need the stream's own data.
 */
const badges: Record<StreamCardProps["type"], (stream: StreamWithProvider) => ReactNode> = {
  live: () => <LiveBadge />,
  // Without a scheduled time this gives null and the picture's corner stays empty. With one, the
  // badge reads like "Jan 5, 08:30".
  upcoming: ({ scheduled_at }) =>
    scheduled_at && (
      <PictureBadge>
        <CalendarDays aria-hidden />
        {dateText(scheduled_at, "MMM d, HH:mm")}
      </PictureBadge>
    ),
  vod: () => (
    <PictureBadge>
      <Play aria-hidden />
      Recording
    </PictureBadge>
  ),
};
