/*
 * Shows one article as a card that is a single link to its page. The upper part is the article's
 * picture or a coloured block in the topic's look; below come badges, title, excerpt and a footer
 * with reading time and age. Fields without a value leave out their part. The card relies on the
 * list around it carrying `postGrid`, because the block's height depends on what the other cards
 * contain.
 */
import { BookOpen, Clock } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { useHydrated } from "~/core/use-hydrated";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { PillarBadge } from "./pillar-badge";
import { pillarOf } from "./pillars";
import type { PostCardData } from "./post-reads";

/**
 * The name `posts` in `group/posts` is what the picture's substitute in `PostCard` refers to. In a
 * list without this class the substitute stays at 3:1 even beside cards with pictures. Keep the
 * two names the same.
 */
export const postGrid = "group/posts grid gap-4 sm:grid-cols-2 lg:grid-cols-3 lg:gap-5";

/** An article in a list. */
export function PostCard({ post }: { post: PostCardData }) {
  const t = useSafeTranslations("blog");
  // A `post_type` of "article" gets no badge, as it is the usual case. A reading time of 0 is
  // treated like a missing one, so "0 min read" doesn't appear.
  const { title, slug, excerpt, pillar, post_type, reading_time_minutes, published_at, featured_image_url } = post;
  return (
    <Card className="h-full transition-colors hover:border-primary/40">
      <LocaleLink
        to={`/blog/${encodeURIComponent(slug)}/`}
        className="group flex h-full flex-col overflow-hidden rounded-lg wrap-anywhere outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
      >
        {featured_image_url ? (
          <span className="aspect-video overflow-hidden border-b bg-muted">
            <img
              src={featured_image_url}
              alt=""
              loading="lazy"
              className="size-full object-cover transition-transform duration-300 group-hover:scale-103"
            />
          </span>
        ) : (
          // Stands for a missing picture. It is as high as one only if other cards have pictures.
          <span
            className={cn(
              "flex aspect-3/1 items-center justify-center border-b bg-muted text-muted-foreground sm:group-has-[img]/posts:aspect-video",
              pillarOf(pillar)?.look,
            )}
          >
            <BookOpen aria-hidden className="size-8 opacity-60" />
          </span>
        )}
        <span className="flex flex-1 flex-col p-4">
          <span className="flex flex-wrap gap-1.5">
            {pillar && <PillarBadge pillar={pillar} />}
            {post_type && post_type !== "article" && <Badge variant="muted">{post_type}</Badge>}
          </span>
          <h2 className="mt-3 text-base leading-snug font-semibold text-pretty text-foreground">{title}</h2>
          {excerpt && <span className="mt-1.5 line-clamp-2 text-sm text-muted-foreground">{excerpt}</span>}
          <span className="mt-auto flex items-center gap-1.5 pt-4 text-xs text-muted-foreground">
            {reading_time_minutes ? (
              <>
                <Clock aria-hidden className="size-3.5" />
                {t("card.readingTime", { defaultValue: "{minutes} min read", minutes: reading_time_minutes })}
              </>
            ) : null}
            {published_at && <TimeAgo time={published_at} />}
          </span>
        </span>
      </LocaleLink>
    </Card>
  );
}

/** The age as of the build would be wrong later, so the new key draws it again in the browser. */
function TimeAgo({ time }: { time: string }) {
  // React doesn't correct a text that differs from the server's under `suppressHydrationWarning`.
  // When this flag changes, so does the key, and React replaces the whole element instead of
  // keeping the old text.
  const isHydrated = useHydrated();
  return (
    <time key={String(isHydrated)} dateTime={time} suppressHydrationWarning className="ml-auto">
      {timeAgo(time)}
    </time>
  );
}
