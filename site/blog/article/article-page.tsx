import { useQuery } from "@tanstack/react-query";
import { FileQuestion } from "lucide-react";
import { useEffect } from "react";
import { useRealParam } from "~/core/locale/use-real-param";
import { useHydrated } from "~/core/use-hydrated";
import { WayBackNotice } from "~/site/way-back-notice";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { articleQuery, type FullArticle } from "./article-reads";
import { ArticleView } from "./article-view";

/** Slugs are words, in any language. One that came by the placeholder page is still written as in an address. */
function useSlug(): string | undefined {
  const slug = useRealParam("slug", /./);
  try {
    return slug && decodeURIComponent(slug);
  } catch {
    return slug; // a "%" of its own
  }
}

/** The article of the address, as it was built or else as the backend has it. */
export function ArticlePage({ built }: { built: FullArticle | null }) {
  const slug = useSlug();
  const isHydrated = useHydrated();
  const article = useQuery(articleQuery(slug, built));
  const title = article.data?.meta_title || article.data?.title;

  // Pages that were built know their title; the one for all others learns it here.
  useEffect(() => {
    if (title && !built) document.title = `${title} | Vornacle`;
  }, [title, built]);

  const unknown = (
    <WayBackNotice
      icon={FileQuestion}
      title="This article doesn't exist"
      text="It may have been taken back, or the address may have a typo in it."
    />
  );
  return (
    <QueryView
      query={article}
      loading={slug || !isHydrated ? <Loading /> : unknown}
      empty={unknown}
      failed={{ title: "Couldn't load this article", className: "m-auto" }}
    >
      {(found) => <ArticleView key={found.id} article={found} />}
    </QueryView>
  );
}

/** As high as the screen, like any article: the footer isn't seen before it, and doesn't jump. */
const Loading = () => (
  <div className="flex min-h-dvh flex-col">
    <PageSpinner />
  </div>
);
