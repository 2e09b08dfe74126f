/*
 * Builds the resources hub and its metadata from two content lists, the explainers and the
 * knowledge articles. Both lists feed the link cards on the page and the structured data for
 * search engines, so an entry added to either list turns up in both without a change here. The
 * merged list is made once when the module loads, while the metadata is put together on each call.
 */
import { ArrowRight } from "lucide-react";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, publisher } from "~/core/structured-data";
import { Breadcrumb, CallToAction, ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { LinkCards } from "~/site/content/link-cards";
import { TextLink } from "~/site/content/text-blocks";
import { explainers } from "~/site/explainers/explainers";
import { articles } from "~/site/knowledge/articles";

/**
 * Serves as the page's meta description and again inside the CollectionPage entry, so the two
 * can't differ.
 */
const description =
  "How-to guides for traders and signal providers, answers about how Vornacle works, and a glossary of trading terms.";
/**
 * Explainers come first, and this order sets the positions in the structured data: after three
 * explainers, the first article gets position 4. Articles go by their title here, but by their
 * name on the cards.
 */
const guides = [
  ...explainers.map(({ name, slug }) => ({ name, url: `${siteOrigin}/${slug}` })),
  ...articles.map(({ title, slug }) => ({ name: title, url: `${siteOrigin}/knowledge/${slug}` })),
];

/**
 * The count and the items come from the same array, so they agree. Positions start at 1, hence
 * index + 1. The date is written by hand, here and in the hero's "Last updated" line, so change
 * both together.
 */
export const resourcesMeta = () =>
  pageMeta({
    title: "Resources & Guides",
    description,
    path: "/resources/",
    data: [
      {
        "@type": "CollectionPage",
        name: "Vornacle Resources",
        description,
        url: `${siteOrigin}/resources`,
        dateModified: "2026-04-21",
        publisher,
        mainEntity: {
          "@type": "ItemList",
          numberOfItems: guides.length,
          itemListElement: guides.map((guide, index) => ({ "@type": "ListItem", position: index + 1, ...guide })),
        },
      },
      breadcrumbData(["Resources", "/resources"]),
    ],
  });

/**
 * The automatic top margin takes up the free room in a flex column, which lines these rows up at
 * the bottom of cards whose texts differ in length.
 */
const more = (text: string) => (
  <span className="mt-auto flex items-center gap-1.5 pt-3 text-xs font-medium text-foreground">
    {text}
    <ArrowRight aria-hidden className="size-3.5 text-primary" />
  </span>
);

/**
 * The number of terms in the glossary's lead is plain text and doesn't follow the glossary, unlike
 * the cards, which follow their lists.
 */
export const ResourcesPage = () => (
  <ContentPage>
    <div className="flex flex-col gap-8">
      <Breadcrumb below={[]} here="Resources" />
      <ContentHero
        title="Resources & Guides"
        lead="Learn how to read a signal, judge a provider and keep your risk small, and find out how Vornacle itself works."
      >
        <p className="mt-3 text-sm text-muted-foreground">Last updated April 21, 2026</p>
      </ContentHero>
    </div>
    <ContentSection
      title="Knowledge Base"
      lead="Step-by-step how-to guides for traders and providers. Also browsable from the Help Center."
    >
      <LinkCards
        cards={articles.map(({ slug, emoji, name, line, minutes }) => ({
          to: `/knowledge/${slug}/`,
          emoji,
          title: name,
          text: line,
          foot: (
            <>
              <span className="mt-2 text-xs">{minutes} min read</span>
              {more("Read article")}
            </>
          ),
        }))}
      />
    </ContentSection>
    <ContentSection title="About Vornacle" lead="Short, direct answers to what people ask before they sign up.">
      <LinkCards
        cards={explainers.map(({ slug, name, line }) => ({
          to: `/${slug}/`,
          title: name,
          text: line,
          foot: more("Read more"),
        }))}
      />
    </ContentSection>
    <ContentSection
      title="Trading Glossary"
      lead="Fifteen terms that you meet on signals, profiles and records, each explained in a few sentences."
    >
      <p>
        <TextLink to="/glossary/">Browse the full glossary</TextLink>
      </p>
    </ContentSection>
    <CallToAction
      title="Ready to start?"
      text="Browse verified signal providers in the marketplace."
      links={[["Browse Marketplace", "/marketplace/"]]}
    />
  </ContentPage>
);
