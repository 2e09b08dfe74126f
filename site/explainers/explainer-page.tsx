/*
 * Turns an Explainer, which is pure content, into a page and into its metadata for search engines.
 * ExplainerPage and explainerMeta take the same object, and both look up the heading and short
 * name by slug in the explainers list, so those are kept in one place. A new article needs an
 * entry in that list and an Explainer with the same slug.
 */
import type { ReactNode } from "react";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, publisher, type Question, questionsData } from "~/core/structured-data";
import { Breadcrumb, CallToAction, ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { LinkCards } from "~/site/content/link-cards";
import { AnsweredQuestions } from "~/site/content/questions";
import { NoteBox, Points } from "~/site/content/text-blocks";
import { type ExplainerSlug, explainers } from "./explainers";

export interface Explainer {
  slug: ExplainerSlug;
  /** The page's title, if it isn't its heading. */
  title?: string;
  /** For search engines, and shown below the heading. */
  description: string;
  /** The answer in two sentences, for pages that are a question. */
  answer?: string;
  takeaways: string[];
  /**
   * Shown in this order. The title is also the React key, so it must be unique within one
   * explainer.
   */
  sections: [title: string, text: ReactNode][];
  summary: string;
  questions: Question[];
  related: ExplainerSlug[];
}

/**
 * One date for all explainers, used both in the line under the heading and as dateModified.
 */
const updated = "2026-04-09";

/**
 * The type allows just listed slugs, so the fallback to the first entry mainly spares callers an
 * undefined.
 */
const entryOf = (slug: ExplainerSlug) => explainers.find((one) => one.slug === slug) ?? explainers[0];

/**
 * An explainer's own title replaces the heading as the page title, but the article's headline
 * remains the heading. The questions given here are the ones the page shows, so the structured
 * data matches the visible text.
 */
export function explainerMeta({ slug, title, description, questions }: Explainer) {
  const { heading, short } = entryOf(slug);
  return pageMeta({
    title: title ?? heading,
    description,
    path: `/${slug}/`,
    data: [
      {
        "@type": "Article",
        headline: heading,
        description,
        datePublished: "2024-11-15",
        dateModified: updated,
        author: organization,
        publisher,
        mainEntityOfPage: `${siteOrigin}/${slug}`,
      },
      breadcrumbData(["Resources", "/resources"], [short, `/${slug}`]),
      questionsData(questions),
    ],
  });
}

/**
 * An explainer without an answer gets no note box. The related slugs go through entryOf and become
 * cards in the order given.
 */
export function ExplainerPage({ explainer }: { explainer: Explainer }) {
  const { slug, description, answer, takeaways, sections, summary, questions, related } = explainer;
  const { heading, short } = entryOf(slug);
  return (
    <ContentPage className="max-w-3xl gap-10">
      <div className="flex flex-col gap-8">
        <Breadcrumb here={short} />
        <ContentHero label={short} title={heading} lead={description}>
          <p className="mt-3 text-sm text-muted-foreground">Updated {updated}</p>
        </ContentHero>
        {answer && <NoteBox>{answer}</NoteBox>}
        <aside aria-label="Key Takeaways" className="rounded-lg border bg-card p-5">
          <h2 className="mb-3 text-sm font-semibold text-foreground">Key Takeaways</h2>
          <Points items={takeaways} className="text-sm leading-relaxed text-muted-foreground" />
        </aside>
      </div>
      {sections.map(([title, text]) => (
        <ContentSection key={title} title={title}>
          {text}
        </ContentSection>
      ))}
      <ContentSection title="Summary">
        <p>{summary}</p>
      </ContentSection>
      <ContentSection title="Frequently Asked Questions">
        <AnsweredQuestions questions={questions} />
      </ContentSection>
      <CallToAction
        title="See verified signals in action"
        text="Browse real providers, view their track records, and follow the ones that match your style."
      />
      <ContentSection title="Related">
        <LinkCards
          cards={related
            .map(entryOf)
            .map((other) => ({ to: `/${other.slug}/`, title: other.heading, text: other.short }))}
        />
      </ContentSection>
    </ContentPage>
  );
}
