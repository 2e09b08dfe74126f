/*
 * Lays out the page of a single topic: a header from the `pillar` entry, then its posts as a grid
 * of cards. The posts come from `pillarQuery`, which may start from those passed in as `built`,
 * and `QueryView` is handed that query with one view each for loading, empty, failed and found.
 * The skeleton uses the same grid as the cards.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, BookOpen } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { ContentPage } from "~/site/content/content-page";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { PillarBadge } from "./pillar-badge";
import type { Pillar } from "./pillars";
import { PostCard, postGrid } from "./post-card";
import { PostCardsSkeleton } from "./post-cards-skeleton";
import { type PostCardData, pillarQuery } from "./post-reads";

interface PillarPageProps {
  /**
   * The whole entry, not only its value: `value` goes to the query and the badge, `label` and
   * `description` to the header.
   */
  pillar: Pillar;
  /** The articles that were there when the page was built. */
  built?: PostCardData[];
}

/** All posts about one topic. */
export function PillarPage({ pillar, built }: PillarPageProps) {
  // Built posts enter the cache marked as read at time 0, so they show at once and still count as
  // stale, which makes the query read them again on mount. Without `built` there is nothing to
  // show until the first answer.
  const posts = useQuery(pillarQuery(pillar.value, built));
  return (
    <ContentPage className="max-w-6xl gap-8">
      <header className="flex flex-col items-start">
        <LocaleLink
          to="/blog/"
          className="reach mb-5 flex items-center gap-1.5 text-sm text-muted-foreground hover:text-foreground"
        >
          <ArrowLeft aria-hidden className="size-4" />
          Back to Blog
        </LocaleLink>
        <PillarBadge pillar={pillar.value} />
        <h1 className="mt-3 text-3xl font-bold tracking-tight text-balance sm:text-4xl">{pillar.label}</h1>
        <p className="mt-3 max-w-2xl text-base leading-relaxed text-pretty text-muted-foreground">
          {pillar.description}
        </p>
      </header>
      <QueryView
        query={posts}
        loading={<PostCardsSkeleton />}
        empty={
          <EmptyState
            icon={BookOpen}
            title="No posts yet"
            text="We're preparing expert guides for this pillar. Check back soon."
          />
        }
        failed={{ title: "Failed to load posts", description: "Please try again later." }}
      >
        {(found) => (
          <ul className={postGrid}>
            {found.map((post) => (
              <li key={post.id}>
                <PostCard post={post} />
              </li>
            ))}
          </ul>
        )}
      </QueryView>
      <LocaleLink to="/blog/" className="reach brand-link self-start text-sm">
        All blog posts
      </LocaleLink>
    </ContentPage>
  );
}
