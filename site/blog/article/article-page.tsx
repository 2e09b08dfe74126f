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

/**
 * The article's slug, which can have letters of any language. The placeholder page gets it as it is written in the
 * address.
 */
function useSlug(): string | undefined {
  const slug = useRealParam("slug", /./);
  try {
    return slug && decodeURIComponent(slug);
  } catch {
    return slug; // a "%" that encodes nothing
  }
}

/** The article of the address, as it was built or else as the backend has it. */
export function ArticlePage({ built }: { built: FullArticle | null }) {
  const slug = useSlug();
  const isHydrated = useHydrated();
  const article = useQuery(articleQuery(slug, built));
  const title = article.data?.meta_title || article.data?.title;

  // Built pages have their title. The page for all other articles gets it here.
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

/** At least as high as the screen, like any article, so that the footer isn't seen to jump. */
const Loading = () => (
  <div className="flex min-h-dvh flex-col">
    <PageSpinner />
  </div>
);
