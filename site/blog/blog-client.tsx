/*
 * Shows the blog's list with its topic filter, search and pager. Topic, search text and page are
 * state here and together make up the query, while the filters and the pager only report what the
 * reader wants. The topic in the address counts until the reader chooses one. Each change of topic
 * or text goes back to the first page, and the result feeds the cards, the line with the count and
 * the number of pages.
 */
import { useQuery } from "@tanstack/react-query";
import { BookOpen, Newspaper } from "lucide-react";
import { useState } from "react";
import { useLocation } from "react-router";
import { useSafeTranslations } from "~/core/translation";
import { useHydrated } from "~/core/use-hydrated";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { QueryView } from "~/ui/query-view";
import { BlogFilters } from "./blog-filters";
import { BlogPagination } from "./blog-pagination";
import { pillarLabel, pillarOf } from "./pillars";
import { PostCard, postGrid } from "./post-card";
import { PostCardsSkeleton } from "./post-cards-skeleton";
import { type PostCardData, postsPerPage, postsQuery } from "./post-reads";

interface BlogClientProps {
  /** The first page of the list, as it was when the site was built. */
  initialPosts?: PostCardData[];
  /**
   * The number of posts on all pages, not just those in initialPosts, as the pager is worked out
   * from totals of this kind.
   */
  initialTotal?: number;
}

/** The topic in the address. It is read only in the browser, since the page was built for an address without one. */
function useAskedPillar(): string | null {
  const { search } = useLocation();
  // Stays null until hydration is over, so that the browser's first render matches the built HTML.
  // The topic is applied in a render after that.
  const asked = useHydrated() ? new URLSearchParams(search).get("pillar") : null;
  // A value that pillarOf finds no topic for ends as null, the same as no topic at all.
  return pillarOf(asked)?.value ?? null;
}

/** All posts, newest first, by topic and by what their titles and summaries say. */
export function BlogClient({ initialPosts = [], initialTotal = 0 }: BlogClientProps) {
  const t = useSafeTranslations("blog");
  const asked = useAskedPillar();
  // Three cases: undefined means nothing was chosen yet and the address decides, null means that
  // "All" was chosen, and a string is a topic. Starting with null would make the address count for
  // nothing.
  const [chosen, setChosen] = useState<string | null>();
  const [search, setSearch] = useState("");
  const [page, setPage] = useState(1);
  const pillar = chosen === undefined ? asked : chosen;
  const isFiltered = pillar !== null || search !== "";
  // The text is trimmed for the query only, so the field keeps what was typed. "gold " and "gold"
  // ask for the same posts, and blank text becomes null, which stands for no search.
  const posts = useQuery(postsQuery(page, pillar, search.trim() || null, { posts: initialPosts, total: initialTotal }));
  const [lastTotal, setLastTotal] = useState(0);
  // Sets state while rendering, which React allows for a component's own state and answers by
  // rendering again at once. The comparison is needed to end this: once both totals agree, nothing
  // more is set.
  if (posts.data && posts.data.total !== lastTotal) setLastTotal(posts.data.total);
  // Keeps the last total while the next page is read, so that the pager stays.
  const total = posts.data?.total ?? (page > 1 ? lastTotal : 0);

  // The page has to go back to 1, since a narrower list may have fewer pages than the one the
  // reader is on.
  const choose = (next: string | null) => {
    setChosen(next);
    setPage(1);
  };
  const find = (text: string) => {
    setSearch(text);
    setPage(1);
  };
  // Passes null rather than undefined, or a topic in the address would come back into force. React
  // batches these updates, so the list is asked for once with everything cleared.
  const clear = () => {
    choose(null);
    find("");
  };

  // While a filter is on, the status line stays in place even before its text is there. It keeps
  // its height, and screen readers are told when the count arrives.
  return (
    <>
      <section aria-labelledby="blog-hero-heading" className="flex flex-col items-start">
        <p className="flex items-center gap-1.5 rounded-full border border-primary/20 brand-tint px-3 py-1 text-xs font-medium">
          <Newspaper aria-hidden className="size-3.5" />
          {t("hero.badge", { defaultValue: "Vornacle Blog" })}
        </p>
        <h1 id="blog-hero-heading" className="mt-4 text-3xl font-bold tracking-tight text-balance sm:text-4xl">
          {t("hero.title", { defaultValue: "Sharpen your trading edge" })}
        </h1>
        <p className="mt-3 max-w-2xl text-base leading-relaxed text-pretty text-muted-foreground">
          {t("hero.subtitle", {
            defaultValue: "Trading education, signal strategies, and daily market insights from verified providers.",
          })}
        </p>
      </section>
      <hr />
      <BlogFilters pillar={pillar} search={search} onPillar={choose} onSearch={find} />
      {isFiltered && (
        <p role="status" className="-mt-2 min-h-5 text-sm text-muted-foreground">
          {posts.data && <Found total={total} pillar={pillar} search={search} />}
        </p>
      )}
      <section aria-label={t("grid.sectionLabel", { defaultValue: "Blog posts" })}>
        <QueryView
          query={posts}
          loading={<PostCardsSkeleton />}
          isEmpty={(found) => found.posts.length === 0}
          empty={<NoPosts isFiltered={isFiltered} onClear={clear} />}
          failed={
            <ErrorPanel
              title={t("error.title", { defaultValue: "Failed to load posts" })}
              description={t("error.body", { defaultValue: "Please try again later." })}
              onRetry={posts.refetch}
            />
          }
        >
          {(found) => (
            <ul className={postGrid}>
              {found.posts.map((post) => (
                <li key={post.id}>
                  <PostCard post={post} />
                </li>
              ))}
            </ul>
          )}
        </QueryView>
      </section>
      <BlogPagination page={page} pages={Math.ceil(total / postsPerPage)} onPage={setPage} />
    </>
  );
}

/** "3 posts found in Market Analysis matching "gold"" */
function Found({ total, pillar, search }: { total: number; pillar: string | null; search: string }) {
  const t = useSafeTranslations("blog");
  // A null topic or an empty search leaves falsy entries, which are filtered out before joining.
  // One post, no topic and the search gold give: 1 post found matching "gold".
  const parts = [
    t("filters.resultsCount", {
      defaultValue: "{count} post{plural} found",
      count: total,
      plural: total === 1 ? "" : "s",
    }),
    pillar && t("filters.inPillar", { defaultValue: "in" }),
    pillar && t(`pillars.${pillar}`, { defaultValue: pillarLabel(pillar) }),
    search && t("filters.matching", { defaultValue: "matching" }),
    search && `"${search}"`,
  ];
  return parts.filter(Boolean).join(" ");
}

function NoPosts({ isFiltered, onClear }: { isFiltered: boolean; onClear: () => void }) {
  const t = useSafeTranslations("blog");
  // An empty list without filters means that there are no posts yet, so a button for clearing
  // filters would be of no use.
  if (!isFiltered) {
    return (
      <EmptyState
        icon={BookOpen}
        title={t("empty.comingSoonTitle", { defaultValue: "Blog posts coming soon" })}
        text={t("empty.comingSoonBody", {
          defaultValue: "We're preparing expert trading guides and market analysis.",
        })}
      />
    );
  }
  return (
    <EmptyState
      icon={BookOpen}
      title={t("empty.filteredTitle", { defaultValue: "No posts match your filters" })}
      text={t("empty.filteredBody", { defaultValue: "Try a different search or category." })}
      action={
        <Button variant="link" onClick={onClear}>
          {t("empty.clear", { defaultValue: "Clear filters" })}
        </Button>
      }
    />
  );
}
