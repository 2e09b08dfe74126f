/*
 * Turns one `Comparison` object into a full page and into that page's metadata. `comparisonMeta`
 * and `ComparisonPage` take the same object, so the title, description and questions given to
 * search engines come from the data behind the visible page. The sections keep a fixed order, and
 * those for optional fields vanish when the field is missing.
 */
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData, type Question, questionsData } from "~/core/structured-data";
import {
  CallToAction,
  ContentHero,
  ContentPage,
  ContentSection,
  RelatedTopics,
  type TopicLink,
} from "~/site/content/content-page";
import { FeatureTable } from "~/site/content/feature-table";
import { AnsweredQuestions, FoldedQuestions } from "~/site/content/questions";
import { CardGrid, NoteBox, Points, TitledPoints } from "~/site/content/text-blocks";
import { Card } from "~/ui/card";
import { type ComparisonSlug, comparisons } from "./comparisons";

/**
 * One cell of the feature table: yes, no, or the word "Partial".
 */
type Verdict = boolean | "Partial";

export interface Comparison {
  slug: ComparisonSlug;
  title: string;
  description: string;
  summary: string;
  label: string;
  /** What Vornacle is compared with, in the heading and in the table. */
  other: string;
  /**
   * Replaces `other` in the table's header and caption only; the page's heading and the "Choose
   * ..." card keep `other`.
   */
  column?: string;
  lead: string;
  points: string[];
  /**
   * The order within a row counts: the page joins the first two into one cell and passes the
   * remaining verdicts on in the order of the columns.
   */
  rows: [feature: string, text: string, vornacle: Verdict, other: Verdict][];
  differences: { title: string; cards: [title: string, text: string][] };
  /** The people whom each of the two suits. */
  choice?: [vornacle: string[], other: string[]];
  questions: Question[];
  disclosure?: string;
  /** Further questions at the end, with their answers shown. */
  moreQuestions?: Question[];
  action: { title: string; links: TopicLink[] };
  related?: TopicLink[];
}

/**
 * The breadcrumb takes the short name from `comparisons` and falls back to the page's title if the
 * slug isn't listed there. Only `questions` goes into the structured data, not `moreQuestions`.
 */
export const comparisonMeta = ({ slug, title, description, questions }: Comparison) =>
  pageMeta({
    title,
    description,
    path: `/compare/${slug}/`,
    data: [
      breadcrumbData(
        ["Compare", "/compare"],
        [comparisons.find((one) => one.slug === slug)?.name ?? title, `/compare/${slug}`],
      ),
      questionsData(questions),
    ],
  });

export function ComparisonPage({ comparison }: { comparison: Comparison }) {
  // `other` has to come before `column`, whose default reads it; the other way round this line
  // would throw whenever `column` is missing.
  const { other, column = other, rows, differences, choice, disclosure, moreQuestions, action, related } = comparison;
  // A row such as ["Alerts", "By push", true, "Partial"] becomes three cells: the feature with its
  // text beneath, then `true` under "Vornacle" and "Partial" under the other column. `choice` is
  // read by position too, with index 0 for Vornacle and 1 for the other.
  return (
    <ContentPage summary={comparison.summary}>
      <ContentHero label={comparison.label} title={`Vornacle vs ${other}`} lead={comparison.lead}>
        <Points
          mark="✓"
          items={comparison.points}
          className="mt-5 flex-row flex-wrap gap-x-6 text-sm text-muted-foreground"
        />
      </ContentHero>
      <ContentSection title="Feature-by-Feature Comparison">
        <FeatureTable
          caption={`Feature-by-feature comparison of Vornacle and ${column}`}
          columns={["Vornacle", column]}
          rows={rows.map(([feature, text, ...verdicts]) => [
            <span key={feature}>
              {feature}
              <span className="block text-xs font-normal text-muted-foreground">{text}</span>
            </span>,
            ...verdicts,
          ])}
        />
      </ContentSection>
      <ContentSection title={differences.title}>
        <CardGrid cards={differences.cards} />
      </ContentSection>
      {choice && (
        <ContentSection title="Which Platform Is Right for You?">
          <div className="grid gap-4 md:grid-cols-2">
            {["Vornacle", other].map((name, index) => (
              <Card key={name} className="p-5">
                <TitledPoints title={`Choose ${name} if you...`} mark="✓" items={choice[index] ?? []} />
              </Card>
            ))}
          </div>
        </ContentSection>
      )}
      <ContentSection title="Frequently asked questions">
        <FoldedQuestions questions={comparison.questions} />
      </ContentSection>
      {disclosure && (
        <NoteBox title="Important Disclosure" tone="warning">
          {disclosure}
        </NoteBox>
      )}
      {moreQuestions && (
        <ContentSection title="Frequently Asked Questions">
          <AnsweredQuestions questions={moreQuestions} />
        </ContentSection>
      )}
      <CallToAction {...action} />
      {related && <RelatedTopics links={related} />}
    </ContentPage>
  );
}
