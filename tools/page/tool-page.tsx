/*
 * Lays out a tool's page from its `ToolTexts`, with the tool itself passed in as `children`. The
 * order is fixed: hero, tool, steps, article, questions, call to action, newsletter and related
 * tools. Steps, article and the hero's buttons appear only if the texts have them, while the other
 * sections are drawn for every tool.
 */
import type { ReactNode } from "react";
import { ButtonLink } from "~/site/content/button-link";
import { Breadcrumb, CallToAction, ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { CardGrid, TextLink } from "~/site/content/text-blocks";
import { ToolEmailCapture } from "~/tools/newsletter/tool-email-capture";
import { buttonVariants } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { evenGrid } from "~/ui/even-grid";
import { catalogue } from "../catalogue";
import { ToolCards } from "../tool-cards";
import type { ToolTexts } from "./tool-texts";

/** Puts three or four cards in one row where there is room for all. */
const oneRow = "lg:auto-cols-fr lg:grid-flow-col lg:grid-cols-none";

/** The page of a tool. `children` is the tool itself, in the middle of the texts. */
export function ToolPage({ texts, children }: { texts: ToolTexts; children: ReactNode }) {
  // The remaining fields, such as `keywords`, `application` and `howTo`, are read by `toolMeta`
  // for the head. Steps given inside `howTo` therefore don't show on the page; only `steps` does.
  const { path, name, summary, hero, place, steps, article, questions, questionsTitle, callToAction, related } = texts;
  // The start button needs both its text and a `place`, since the id of `place` is the target of
  // its link. Without a `place` the tool's section has no id and takes the tool's name as its
  // label. The newsletter's source is the last part of the path: "/tools/market-hours" gives
  // "market-hours". A slash at the end of `path` would make it an empty string, which `??` doesn't
  // replace. Each related path is looked up in the catalogue for the rest of its card.
  return (
    <ContentPage summary={summary} className="max-w-5xl gap-10 py-6 sm:gap-12 sm:py-10">
      <section aria-labelledby="tool-heading" className="flex flex-col gap-4">
        <Breadcrumb below={[["Tools", "/tools/"]]} here={name} />
        <ContentHero label={hero.label} title={<span id="tool-heading">{hero.heading}</span>} lead={hero.lead}>
          {(hero.start || hero.further) && (
            <ButtonRow className="mt-5">
              {hero.start && place && (
                <a href={`#${place.id}`} className={buttonVariants({ size: "xl", className: "h-11" })}>
                  {hero.start}
                </a>
              )}
              {hero.further && <ButtonLink to={hero.further[1]}>{hero.further[0]}</ButtonLink>}
            </ButtonRow>
          )}
        </ContentHero>
      </section>
      {/* A jump to the tool leaves room for the header, which would cover its top. */}
      <section
        id={place?.id}
        aria-label={place?.label ?? name}
        className="-mt-4 flex scroll-mt-[calc(4.5rem+var(--top-inset))] flex-col gap-4"
      >
        {children}
      </section>
      {steps && (
        <ContentSection title="How It Works">
          <ol className={cn(evenGrid(steps.length), oneRow)}>
            {steps.map(([title, text], index) => (
              <li key={title}>
                <Card className="h-full p-5">
                  <p className="text-xs font-semibold text-muted-foreground">Step {index + 1}</p>
                  <h3 className="mt-1 text-base font-semibold text-foreground">{title}</h3>
                  <p className="mt-1 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
                </Card>
              </li>
            ))}
          </ol>
        </ContentSection>
      )}
      {article && (
        <ContentSection title={article.title} className="[&>p]:max-w-3xl">
          {article.text}
        </ContentSection>
      )}
      <ContentSection label={questionsTitle ? undefined : "FAQ"} title={questionsTitle ?? "Frequently Asked Questions"}>
        <CardGrid cards={questions} />
      </ContentSection>
      <CallToAction {...callToAction} />
      <ToolEmailCapture source={path.split("/").at(-1) ?? path} />
      <ContentSection title="Related Calculators">
        <ToolCards cards={related.map((tool) => ({ path: tool, ...catalogue[tool] }))} className={oneRow} />
        <p className="text-center text-sm">
          <TextLink to="/tools/">View all trading calculators →</TextLink>
        </p>
      </ContentSection>
    </ContentPage>
  );
}
