/*
 * Turns an article object into page metadata and a rendered page. Both look up the title in the
 * article list by slug, so the heading and the search data agree. The article brings its own body,
 * and the page puts the hero above it and the call to action and related cards below.
 */
import type { ReactNode } from "react";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, publisher } from "~/core/structured-data";
import { Breadcrumb, CallToAction, ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { LinkCards } from "~/site/content/link-cards";
import { type ArticleSlug, articles } from "./articles";

interface HowToStep {
  name: string;
  text: string;
}

export interface Article {
  /**
   * Ties the article to its entry in the list, which holds the title, emoji and minutes.
   */
  slug: ArticleSlug;
  /** The article's emoji, if it isn't the one on its card. */
  emoji?: string;
  /** For search engines, and shown below the heading. */
  description: string;
  /** The steps for search engines, if the article is an instruction. */
  steps?: HowToStep[];
  body: ReactNode;
  /**
   * A tuple, so two or four slugs don't compile. It doesn't stop an article from naming itself.
   */
  related: [ArticleSlug, ArticleSlug, ArticleSlug];
}

/**
 * One date for all articles, shown in the hero and sent as the modification date. Changing it
 * marks every article as updated.
 */
const updated = "2026-04-09";

/**
 * The slug type comes from the same list, so a checked slug is found. The fallback to the first
 * entry rules out undefined.
 */
const entryOf = (slug: ArticleSlug) => articles.find((one) => one.slug === slug) ?? articles[0];

export function articleMeta({ slug, description, steps }: Article) {
  const { title } = entryOf(slug);
  const path = `/knowledge/${slug}`;
  // Stays undefined without steps and is then left out below. The spread copies whatever fields a
  // step has, so callers should pass just name and text.
  const howTo = steps && {
    "@type": "HowTo",
    name: title,
    description,
    step: steps.map((step, index) => ({ "@type": "HowToStep", position: index + 1, ...step })),
  };
  return pageMeta({
    title: `${title} | Vornacle Knowledge Base`,
    description,
    path: `${path}/`,
    data: [
      {
        "@type": "Article",
        headline: title,
        description,
        datePublished: "2024-12-01",
        dateModified: updated,
        author: organization,
        publisher,
        mainEntityOfPage: siteOrigin + path,
      },
      breadcrumbData(["Knowledge Base", "/resources"], [title, path]),
      ...(howTo ? [howTo] : []),
    ],
  });
}

/**
 * The article's emoji applies to its own hero; related cards show the one from the list.
 */
export function ArticlePage({ article: { slug, emoji, description, body, related } }: { article: Article }) {
  const entry = entryOf(slug);
  return (
    <ContentPage className="max-w-3xl gap-10">
      <div className="flex flex-col gap-8">
        <Breadcrumb here={entry.title} />
        <div>
          <p aria-hidden className="mb-3 text-4xl">
            {emoji ?? entry.emoji}
          </p>
          <ContentHero title={entry.title} lead={description}>
            <p className="mt-3 text-sm text-muted-foreground">
              {entry.minutes} min read · Updated {updated}
            </p>
          </ContentHero>
        </div>
      </div>
      {body}
      <CallToAction
        title="Put this knowledge into practice"
        text="Follow verified providers and apply what you've learned with real trading signals."
      />
      <ContentSection title="Related Articles">
        <LinkCards
          cards={related.map(entryOf).map((other) => ({
            to: `/knowledge/${other.slug}/`,
            emoji: other.emoji,
            title: other.title,
            text: `${other.minutes} min read`,
          }))}
        />
      </ContentSection>
    </ContentPage>
  );
}

interface StepProps {
  /**
   * Count from 1: React would print a 0 as bare text instead of the badge.
   */
  number?: number;
  title: string;
  /**
   * Sits inside a paragraph, so lists and boxes belong in the children.
   */
  text: ReactNode;
  children?: ReactNode;
}

/** One step or practice of an article, with its lists below it. */
export const ArticleStep = ({ number, title, text, children }: StepProps) => (
  <section className="flex gap-4 text-base leading-7 text-muted-foreground">
    {number && (
      <span
        aria-hidden
        className="mt-0.5 flex size-8 shrink-0 items-center justify-center rounded-full brand-tint figure text-sm font-bold"
      >
        {number}
      </span>
    )}
    <div className="flex min-w-0 flex-1 flex-col gap-3">
      <h2 className="text-xl font-bold tracking-tight text-foreground">{title}</h2>
      <p>{text}</p>
      {children}
    </div>
  </section>
);
