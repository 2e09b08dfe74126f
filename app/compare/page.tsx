import { pageMeta } from "~/core/page-meta";
import { breadcrumbData } from "~/core/structured-data";
import { comparisons } from "~/site/compare/comparisons";
import { ContentHero, ContentPage } from "~/site/content/content-page";
import { LinkCards } from "~/site/content/link-cards";

export const meta = () =>
  pageMeta({
    title: "Compare Vornacle",
    description: "How Vornacle differs from account trackers, from chat groups with signals and from copy trading.",
    path: "/compare/",
    data: breadcrumbData(["Compare", "/compare"]),
  });

function ComparePage() {
  return (
    <ContentPage>
      <ContentHero
        title="Compare Vornacle"
        lead="Three other ways to find trade ideas, and what speaks for each of them."
      />
      <LinkCards cards={comparisons.map(({ slug, name, text }) => ({ to: `/compare/${slug}/`, title: name, text }))} />
    </ContentPage>
  );
}

export { ComparePage as default };
