import { useLoaderData } from "react-router";
import { blogFeed, pageMeta } from "~/core/page-meta";
import { breadcrumbData } from "~/core/structured-data";
import { BlogClient } from "~/site/blog/blog-client";
import { blogData } from "~/site/blog/blog-data";
import { BlogTools } from "~/site/blog/blog-tools";
import { builtFirstPage } from "~/site/blog/built-posts";
import type { PostsPage } from "~/site/blog/post-reads";
import { CallToAction, ContentPage, RelatedTopics } from "~/site/content/content-page";

/** Runs while the site is built. After a link was followed inside the site, the list is read from the backend. */
export const loader = () => builtFirstPage();
export const clientLoader = () => null;

export const meta = ({ loaderData }: { loaderData?: PostsPage | null }) => [
  ...pageMeta({
    title: "Blog — Trading Education, Signals & Market Analysis",
    description:
      "Expert trading education, signal strategy guides, and daily market analysis from Vornacle's team and verified providers.",
    path: "/blog/",
    data: [blogData(loaderData?.posts ?? []), breadcrumbData(["Blog", "/blog"])],
  }),
  blogFeed,
];

function BlogPage() {
  const built = useLoaderData<PostsPage | null>();
  return (
    <ContentPage
      className="max-w-6xl gap-6"
      summary="The Vornacle blog covers four topics: trading education, signal-based trading, execution and order types, and market analysis, across forex, crypto, stocks, commodities and indices. Its articles are written by our team and by verified providers."
    >
      <BlogClient initialPosts={built?.posts} initialTotal={built?.total} />
      <hr className="mt-6" />
      <BlogTools />
      <CallToAction
        headingId="blog-marketplace-cta-heading"
        title="Ready to put it into practice?"
        text="Browse verified signal providers with transparent track records."
        links={[["Explore marketplace", "/marketplace/"]]}
      />
      <RelatedTopics
        links={[
          ["how Vornacle works", "/how-vornacle-works/"],
          ["what trading signals are", "/what-are-trading-signals/"],
          ["platform features", "/features/"],
          ["pricing plans", "/pricing/"],
        ]}
      />
    </ContentPage>
  );
}

export { BlogPage as default };
