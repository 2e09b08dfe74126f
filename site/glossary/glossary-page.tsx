/*
 * Builds the glossary's metadata and its page from one list of grouped terms. The metadata
 * flattens the groups into a single run of defined terms, while the page keeps them as sections
 * with a row of jump links above. Both sides rely on the term ids: the structured data points at
 * the same anchors that the page puts on its entries.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";
import { Breadcrumb, CallToAction, ContentHero, ContentPage } from "~/site/content/content-page";
import { glossary } from "./terms";

const address = `${siteOrigin}/glossary`;
/**
 * Follows the order of the groups and serves the count and the structured data. The sections below
 * read the groups themselves.
 */
const terms = glossary.flatMap((group) => group.terms);
const termSet = { "@type": "DefinedTermSet", name: "Vornacle Trading Glossary", url: address };

/**
 * The address of a term ends in its id, as in #stop-loss, and works because the page gives that id
 * to the term's element.
 */
export const glossaryMeta = () =>
  pageMeta({
    title: "Trading Glossary — Key Terms Explained",
    description:
      "The words of signal trading in plain English: entry, stop loss, drawdown, profit factor, provider score and ten more.",
    path: "/glossary/",
    data: [
      breadcrumbData(["Resources", "/resources"], ["Trading Glossary", "/glossary"]),
      {
        "@graph": terms.map(({ id, name, definition }) => ({
          "@type": "DefinedTerm",
          name,
          description: definition,
          url: `${address}#${id}`,
          inDefinedTermSet: termSet,
        })),
      },
    ],
  });

/**
 * Spaces have to go because aria-labelledby reads them as separators between ids. Other signs
 * stay: "Risk & Performance" becomes "risk-&-performance".
 */
const slugOf = (name: string) => name.toLowerCase().replaceAll(" ", "-");

/**
 * The count in the hero is computed, but "fifteen" in the summary and "ten more" after five named
 * terms in the metadata are typed, so a new term means changing both. Related links take their
 * text from the id: "provider-score" reads "provider score", not the term's full name.
 */
export const GlossaryPage = () => (
  <ContentPage
    className="gap-10"
    summary="A glossary of fifteen terms that traders meet on Vornacle: the parts of a trading signal, the measures of risk and performance, and what the platform's own scores and badges mean."
  >
    <Breadcrumb here="Trading Glossary" />
    <ContentHero
      title="Trading Glossary"
      lead="What the words on a signal, a profile and a record mean, each in a few sentences."
    >
      <p className="mt-3 text-sm text-muted-foreground">{terms.length} terms defined</p>
      <nav aria-label="Glossary sections" className="mt-5 flex flex-wrap gap-2 pointer-coarse:gap-y-4">
        {glossary.map(({ name }) => (
          <a
            key={name}
            href={`#${slugOf(name)}`}
            className="reach rounded-full border bg-card px-3 py-1.5 text-xs font-medium transition-colors hover:border-primary/40"
          >
            {name}
          </a>
        ))}
      </nav>
    </ContentHero>
    {glossary.map(({ name, terms }) => {
      // The jump links above call the same function, so both ends of a link agree. The heading
      // adds "cat-" because the section already uses the bare slug as its id.
      const slug = slugOf(name);
      return (
        <section key={name} id={slug} aria-labelledby={`cat-${slug}`}>
          <h2 id={`cat-${slug}`} className="text-xl font-bold tracking-tight text-foreground">
            {name}
          </h2>
          <dl className="mt-4 divide-y rounded-lg border bg-card">
            {terms.map(({ id, name, definition, related }) => (
              <div key={id} id={id} className="p-5 target:bg-primary/5">
                <dt className="text-base font-semibold text-foreground">{name}</dt>
                <dd className="mt-1.5 text-sm leading-relaxed text-pretty text-muted-foreground">{definition}</dd>
                <dd className="mt-3 flex flex-wrap gap-x-4 text-xs leading-6 pointer-coarse:gap-x-6 pointer-coarse:leading-10">
                  <span className="text-muted-foreground">Related:</span>
                  {related.map((other) => (
                    <a key={other} href={`#${other}`} className="reach brand-link">
                      {other.replaceAll("-", " ")}
                    </a>
                  ))}
                </dd>
              </div>
            ))}
          </dl>
        </section>
      );
    })}
    <CallToAction
      title="Ready to see these concepts in action?"
      links={[
        ["Explore Providers", "/marketplace/"],
        ["Browse Guides", "/resources/"],
        ["Get Started Free", "/get-started/"],
      ]}
    />
  </ContentPage>
);
